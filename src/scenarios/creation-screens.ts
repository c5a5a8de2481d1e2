/* The pages on which tasks are put together. They come as one piece, so that no tap has to wait for code. */
export { TaskEditorComponent } from './editors/task-editor.component';
