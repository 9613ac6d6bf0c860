/*
 * Builds the frame that both agreement notices share, with the caller's nodes placed before a
 * cancel and an OK button.
 */
import type { NodeSpec } from '../../../engine/prefab';
import { paperWindow } from '../../../ui/paperWindow';
import { textButton } from '../../../ui/textButton';

/**
 * Shared by both buttons; 300 between them at a width of 220 leaves a gap of 80.
 */
const place = { y: -162, width: 220, height: 76 };

/** A window over the login scene that the player has to answer. */
export const noticeWindow = (text: readonly NodeSpec[]): NodeSpec[] =>
  paperWindow(
    {
      width: 820,
      height: 480,
      title: 'login_common_tishiTitle.png',
      names: { shade: 'mask', close: 'btnClose' },
    },
    [
      ...text,
      textButton('btnCancel', { ...place, x: -150 }, 'blue', '取消'),
      textButton('btnOk', { ...place, x: 150 }, 'yellow', '确定'),
    ],
  );
