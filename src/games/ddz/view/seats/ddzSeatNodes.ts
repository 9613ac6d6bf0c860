/*
 * Describes the three seats as prefab nodes that share one look and differ in name, slot and one
 * number.
 */
import { node } from '../../../../engine/prefab';
import { sprite } from '../../../../engine/sprite';
import { type SeatLook, seatNode } from '../../../../table/seats/seatNode';

const look: SeatLook = {
  countPicture: 'ddz_handNumBg.png',
  winFont: 'ddz_winScore.fnt',
  failFont: 'ddz_failScore.fnt',
  // The factor mirrors the marks: the landlord's stands at x -36 for 1 and at 36 for -1. Both
  // start hidden, and DdzSeats switches them by these node names.
  marks: (inwards) => [
    node('dzSprite', { x: -36 * inwards, y: 38, active: false }, [sprite('playview_sign_dz.png')]),
    node('double', { x: 24 * inwards, y: 56, active: false }, [sprite('playview_ui_icon_jiabei.png')]),
  ],
};

/** The three seats of the table's prefab. */
export const ddzSeatNodes = [
  seatNode('playerLeft', 'left', 212, look),
  seatNode('playerRight', 'right', 212, look),
  seatNode('playerSelf', 'self', 13, look),
];
