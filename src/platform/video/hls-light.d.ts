/** The package describes only its full build, which also brings subtitles and copy protection. */
declare module 'hls.js/light' {
  export { default } from 'hls.js';
}
