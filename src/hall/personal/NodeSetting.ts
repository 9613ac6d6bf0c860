/*
 * Ties three switches to the settings they stand for. When the page is enabled, the switches are
 * set from the stored values; a toggle writes the new value straight back, with no step to
 * confirm. Music and effects are kept as paused flags, so both directions turn the value round.
 */
import { audioMgr } from '../../core/AudioManager';
import { GameConfig } from '../../core/GameConfig';
import { forgetAll } from '../../core/kept';
import { twoTapDiscard } from '../../core/mahjongOptions';
import { Label } from '../../engine/label';
import type { Node } from '../../engine/node';
import { component } from '../../engine/registry';
import { Toggle } from '../../engine/widgets/Toggle';
import { MahjongSoundProxy } from '../../sound/MahjongSoundProxy';
import { BaseView } from '../../ui/BaseView';
import { bindPath, useBind } from '../../ui/bindPath';
import { debugMgr } from '../start/DebugMgr';
import { onTap } from '../util/onTap';

/** Sound, and how a mahjong tile is discarded. */
@component('NodeSetting')
@useBind
export class NodeSetting extends BaseView {
  @bindPath(Toggle, 'row_ToggerBGM/ToggerBGM') private music!: Toggle;
  @bindPath(Toggle, 'row_ToggerFX/ToggerFX') private effects!: Toggle;
  @bindPath(Toggle, 'row_ToggerDoubleClick/ToggerDoubleClick') private twoTaps!: Toggle;
  @bindPath('BtnFix') private btnFix!: Node;
  @bindPath(Label, 'TextVer') private version!: Label;

  /**
   * Each click on the version text is passed to debugMgr, which decides what comes of it. The
   * repair button calls forgetAll directly.
   */
  override onLoad(): void {
    super.onLoad();
    this.version.text = `Ver: ${GameConfig.Version}`;
    this.version.node.on('click', () => debugMgr.clickToOpen(), this);
    onTap(this, this.btnFix, forgetAll);
    this.music.node.on('toggle', this.onMusic, this);
    this.effects.node.on('toggle', () => this.onEffects(), this);
    this.twoTaps.node.on('toggle', this.onTwoTaps, this);
  }

  /**
   * Read again each time, as the values may have changed while the page was closed.
   */
  override onEnable(): void {
    super.onEnable();
    this.music.isChecked = !audioMgr.isMusicPause;
    this.effects.isChecked = !audioMgr.isEffectPause;
    this.twoTaps.isChecked = twoTapDiscard.value;
  }

  /**
   * The flag is cleared before the music is started, so that the player isn't asked to play while
   * still marked as paused. Switching off only sets the flag.
   */
  private onMusic(): void {
    audioMgr.isMusicPause = !this.music.isChecked;
    const player = MahjongSoundProxy.Instance;
    if (this.music.isChecked) player.playBg(player.getBgPath());
  }

  private onEffects(): void {
    audioMgr.isEffectPause = !this.effects.isChecked;
  }

  private onTwoTaps(): void {
    twoTapDiscard.value = this.twoTaps.isChecked;
  }
}
