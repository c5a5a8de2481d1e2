export { provideFakeHome } from './fake-home';
export { useGermanTexts } from './german-texts';
