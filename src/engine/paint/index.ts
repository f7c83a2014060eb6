export { type EngineOptions, startEngine } from './startEngine';
