// All that a mahjong rule set is made with: it imports nothing else. A name that one lacks is a line here.

export * from '../app';
export * from '../cards/layout/MahjongLayoutDef';
export { MahjongUtil } from '../cards/MahjongUtil';
export * from '../cards/Tile';
export * from '../core/defs/MahjongDef';
export { HoldMsg } from '../core/defs/MahjongDef'; // the framework has another one
export * from '../core/defs/MahjongEventDef';
export { type Id, sameId } from '../core/utils/sameId';
export * from '../engine/component';
export * from '../engine/label';
export { Node } from '../engine/node';
export * from '../engine/prefab';
export * from '../engine/registry';
export * from '../engine/sprite';
export type { Point } from '../engine/transform';
export { tween } from '../engine/tween';
export * from '../engine/widgets/Button';
export * from '../engine/widgets/Layout';
export * from '../games/mahjong';
export * from '../hall/defs/CharacterEmotionDef';
export * from '../hall/help/rulePage';
export * from '../hall/rooms/FdSystem';
export * from '../hall/UIUtil';
export * from '../hall/util/onTap';
export type { Body } from '../net/connection/envelope';
export * from '../net/replies/Schema';
export * from '../net/systems/tableOverlays';
export * from '../sound/MahjongSoundDef';
export * from '../sound/MahjongSoundProxy';
export * from '../table/flow/sendToTable';
export * from '../table/flow/tableViews';
export * from '../table/seats/emotionSwitch';
export * from '../ui/adapt/AdaptArea';
export * from '../ui/fullScreen';
export * from '../ui/ink';
export * from '../ui/textButton';
