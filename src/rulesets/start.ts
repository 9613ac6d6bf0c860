// What the hall's row of a game is made with. It belongs to the program's start, so the large door, `index.ts`, stays shut.

export { GameType } from '../core/defs/GameDef';
export { CharacterEmotionDef } from '../hall/defs/CharacterEmotionDef';
export { type GameProject, usualMahjong } from '../hall/defs/gameProjects';
export { MahjongGameId } from '../hall/defs/MahjongGameId';
export { MahjongSoundDef } from '../sound/MahjongSoundDef';
