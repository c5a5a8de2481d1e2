// Kept apart from `components/`, which is loaded with the first view.
export { ChartComponent } from './chart.component';
