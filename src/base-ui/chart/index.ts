// Apart from the other components, which all come with the first view.
export { ChartComponent } from './chart.component';
