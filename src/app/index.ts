// The face of the framework for code that is built apart, such as a mahjong rule set. Nothing inside imports it.
export { GameConfig } from '../core/GameConfig';
export * from './sdk';
export * from './sdkconst';
