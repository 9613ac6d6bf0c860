/*
 * Lays out the vote window that several prefabs share under different names, and attaches
 * FdRoomDissmissView to it. That component finds its parts by path, such as content/labTime or
 * content/layout, so the node names here must match its bindings. Texts, pictures and visibility
 * are set by the component once it is enabled.
 */
import { range } from 'es-toolkit';
import { label } from '../../../../engine/label';
import { comp, type NodeSpec, node, prefab } from '../../../../engine/prefab';
import { richText } from '../../../../engine/richText';
import { sprite } from '../../../../engine/sprite';
import { layout } from '../../../../engine/widgets/Layout';
import { fillScreen, wholeScreen } from '../../../../ui/fullScreen';
import { ink } from '../../../../ui/ink';
import { paperWindow } from '../../../../ui/paperWindow';
import { textButton } from '../../../../ui/textButton';
import { headNode } from '../../../personal/headNode';
import { FdRoomDissmissView } from './FdRoomDissmissView';

/**
 * Also the most players the view can show, as it fills the cards that exist and makes no new ones.
 */
const MOST_VOTERS = 4;

/**
 * Starts out with the pictures of a voter who is still thinking; showVoter replaces them and finds
 * labName, imgState and the avatar by name.
 */
const voter = (i: number): NodeSpec =>
  node(
    `voter${i}`,
    { width: 190, height: 256 },
    [sprite('fdtableDismiss_bg_jsfj_04.png', { type: 'sliced' })],
    [
      headNode('avatar', 0, 48, 1),
      node('labName', { y: -26, width: 176, height: 32, color: ink.brown }, [
        label({ fontSize: 24, bold: true, overflow: 'shrink', wrap: false }),
      ]),
      node('imgState', { y: -88 }, [sprite('fdtableDismiss_txt_ddz.png')]),
    ],
  );

/**
 * Centred at -160 and 160 with a width of 260, the buttons leave 60 between them. The tip has the
 * same y, as it is shown only while they are hidden.
 */
const answer = (x: number) => ({ x, y: -194, width: 260, height: 88 });

/** Has no cross: nobody loses his vote by a slip. */
export const voteWindow = (name: string) =>
  prefab(
    name,
    wholeScreen,
    [comp(FdRoomDissmissView), fillScreen()],
    paperWindow({ width: 900, height: 580, title: 'room_vote_title.png', names: { close: null } }, [
      node('labTime', { y: 176, color: ink.brown }, [richText({ fontSize: 24, bold: true })]),
      node('layout', { y: 14 }, [layout({ spacingX: 12, fitsContent: true })], range(MOST_VOTERS).map(voter)),
      textButton('btnRefuse', answer(-160), 'red', '拒绝'),
      textButton('btnAgree', answer(160), 'green', '同意'),
      node('tip', { y: -194, color: ink.brown }, [
        label({ text: '等待其他玩家选择，请稍候...', fontSize: 28, bold: true }),
      ]),
    ]),
  );
