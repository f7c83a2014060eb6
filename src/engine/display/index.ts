export * from './Container';
export * from './DisplayObject';
