export * from './media-types';
