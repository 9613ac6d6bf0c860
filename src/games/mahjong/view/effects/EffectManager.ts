/*
 * Plays effects at the seats of a table: spines, gliding pictures, clips from prefabs and moods.
 * An effect's id is remapped by the rule set and resolved to a config, whose type chooses the
 * player; without a config FanWords takes over. Players that call begin get a node for all they
 * add and an end to call when they are through. The open ends are kept in one set, which lets
 * resetEffectManager finish whatever still runs.
 */
import { sample } from 'es-toolkit';
import { assetManager } from '../../../../assets/AssetManager';
import { Side } from '../../../../core/defs/MahjongDef';
import { assets } from '../../../../engine/assets';
import { assign } from '../../../../engine/assign';
import { ClipPlayer } from '../../../../engine/clip';
import { engine } from '../../../../engine/engine';
import { instantiate } from '../../../../engine/instantiate';
import { Node } from '../../../../engine/node';
import { component } from '../../../../engine/registry';
import { Sprite } from '../../../../engine/sprite';
import type { Point } from '../../../../engine/transform';
import { tween } from '../../../../engine/tween';
import { CharacterEmotionDef } from '../../../../hall/defs/CharacterEmotionDef';
import { MahjongSoundProxy } from '../../../../sound/MahjongSoundProxy';
import { type Mood, moods } from '../../../../table/seats/moods';
import { BaseComponent } from '../../../../ui/BaseComponent';
import { BaseView } from '../../../../ui/BaseView';
import { playOnce } from '../../../../ui/skeletons/playOnce';
import { Spine } from '../../../../ui/skeletons/Spine';
import effectSpine from './effectSpine.prefab';
import { FanWords } from './FanWords';
import { EFFECTRESTYPE } from './MahjongCommonDef';
import {
  type EffectConfig,
  type EffectSound,
  MahjongLocalEffectIds as Local,
  MahjongLocalEffectCfg,
  SOUND_CFG,
} from './MahjongCommonEffectDef';
import { MahjongEffectDef as Effect } from './MahjongEffectDef';
import { type Placement, place } from './placement';
import { plateOf } from './plateOf';

/**
 * Measured from the manager's node. A side that isn't listed gets 0, 0 from getPositionBySide.
 */
const places: { readonly [side in number]?: Point } = {
  [Side.SIDE_LEFT]: { x: -320, y: 30 },
  [Side.SIDE_OPPOSITE]: { x: 0, y: 150 },
  [Side.SIDE_RIGHT]: { x: 320, y: 30 },
  [Side.SIDE_BOTTOM]: { x: 0, y: -150 },
};

/** What plays for those effects that a table asks for. */
const localIds: { readonly [effect in number]?: Local } = {
  [Effect.EFFECT_CHI]: Local.EF_OP_Chi,
  [Effect.EFFECT_PENG]: Local.EF_OP_Peng,
  [Effect.EFFECT_GANG]: Local.EF_OP_Gang,
  [Effect.EFFECT_ANGANG]: Local.EF_OP_AnGang,
  [Effect.EFFECT_HU]: Local.EF_OP_Hu,
  [Effect.EFFECT_ZIMO]: Local.EF_MODE_ZiMo,
  [Effect.EFFECT_TING]: Local.EF_OP_Ting,
  [Effect.EFFECT_WEITING]: Local.EF_WEI_TING,
  [Effect.EFFECT_GUO]: Local.EF_OP_Guo,
  [Effect.EFFECT_QIANG_GANG]: Local.EF_MODE_QiangGang,
  [Effect.EFFECT_DUO_QIANG_GANG]: Local.EF_MODE_QiangGang,
  [Effect.EFFECT_SHUANG_PAO]: Local.EF_MODE_YiPaoDuoX,
  [Effect.EFFECT_DUO_PAO]: Local.EF_MODE_YiPaoDuoX,
  [Effect.EFFECT_QING_YI_SE]: Local.EF_FAN_QingYiSe,
  [Effect.EFFECT_PENG_PENG_HU]: Local.EF_FAN_PengPengHu,
  [Effect.EFFECT_QI_DUI]: Local.EF_FAN_QiDui,
  [Effect.EFFECT_LIU_JU]: Local.EF_LIU_JU,
};

/**
 * Used by resolveEffectConfig when neither the rule set nor the table of configs knows the effect.
 */
const changeOfFlower: EffectConfig = { url: 'mj_wt_bh.json', anime: 'buhua', premultipliedAlpha: true };

/**
 * The shared moods are spread first, so the entry below replaces one with the same id.
 */
const allMoods: typeof moods = {
  ...moods,
  [CharacterEmotionDef.EMOTION_ID_ZHAXIN]: {
    file: 'mjzzzhuangche.json',
    animation: 'mjzz_zhuangche',
    sound: 'zhaxin.mp3',
    scale: 0.8,
  },
};
/** The own player's stands lower, where his head is. */
const moodOffset = { [Side.SIDE_BOTTOM]: { x: 0, y: -90 } };

/** Light shines further than what it lies behind, which grows with it. */
const LIT_SCALE = 1.6;
/** A word glides in and out. */
const GLIDE_SECONDS = 0.2;
/**
 * A word starts 60 to the left of its place and leaves 120 to the right of it.
 */
const GLIDE = 60;
/**
 * How long a word stands still when its config gives no duration. With both glides that makes 0.2
 * + 0.5 + 0.2 = 0.9 seconds.
 */
const USUAL_MS = 500;

export type Done = () => void;

/**
 * Plays what happens at a table: the word of a claim, what a win is called, a player's mood. `done` comes once,
 * when the effect ends, can't be played, or the table is cleared: the table's messages may wait for it.
 */
@component('EffectManager')
export class EffectManager extends BaseComponent {
  // @others
  readonly gfAndXyEffectTimeScale = 1.6;
  readonly pengAndGangTimeScale = 2;

  /** For games whose words for wins are pictures of one atlas. */
  SKIN_NAME: Readonly<Record<number, string>> | null = null;
  _paixing_effct_img = '';
  _paixing_effect_atlas = '';
  _paixing_effect_timescale = 1;
  _common_effect_spine = 'tongyongpaixing.json';

  /**
   * The effects that still run. Each end takes itself out of here, and this is what makes it work
   * only once.
   */
  private readonly ends = new Set<Done>();
  /** They stay for the next hand, which plays them without a wait. */
  private readonly files = new Set<string>();

  onInit(): void {}

  /**
   * Effects left from before the node was disabled are ended here, so whoever waits for them goes
   * on.
   */
  override onEnable(): void {
    super.onEnable();
    this.resetEffectManager();
  }

  override onDestroy(): void {
    // Effects go first, as their skeletons still use the files released below.
    this.resetEffectManager();
    for (const file of this.files) {
      const data = assetManager.getAsset(file, 'skeleton');
      if (data) assets.release(data);
    }
  }

  resetEffectManager(): void {
    // The copy limits the loop to the effects open now. A done may begin another one, which a loop
    // over the set itself would reach as well.
    for (const end of [...this.ends]) end();
    this.node.destroyAllChildren();
  }

  // ---- For rule sets

  getEffectIdRemap(): { readonly [effect in number]?: number } {
    return {};
  }
  /**
   * A config from here wins over the shared table.
   */
  getLocalOverrideEffectConfig(_effect: number): EffectConfig | null {
    return null;
  }
  /**
   * An id from here is looked up in the shared table before the effect's own; null skips that
   * step.
   */
  mapLocalToCommonEffectId(_effect: number): number | null {
    return null;
  }
  shouldUseLegacyAtlasFallback(_effect: number): boolean {
    return true;
  }
  getSoundNameByEffectId(_effect: number): EffectSound | undefined {
    return undefined;
  }
  /**
   * Stretches the time a static picture stands still, but not its gliding.
   */
  getFanEffectDurationScale(): number {
    return 1;
  }
  /**
   * A factor on the speed of every spine that addSpine makes.
   */
  get effectTimescale(): number {
    return this._paixing_effect_timescale;
  }
  /**
   * An override has to call done when its animation ends. Here nothing plays, so it comes at once.
   */
  playQysZimoAnimation(_side: Side, done?: Done): void {
    done?.();
  }

  // ---- What to play

  playEffectBySide(effect: number, side: Side, done?: Done, isSilent = false, placement?: Placement): void {
    // Remapped before both calls, so that sound and picture belong to the same effect.
    const id = this.normalizeEffectId(effect);
    this.playSound(isSilent, id);
    this.playCommonPaixingEffect(id, side, done, placement);
  }

  normalizeEffectId(effect: number): number {
    return this.getEffectIdRemap()[effect] ?? effect;
  }

  /**
   * Leads from a table's effect to the local one that plays for it. Several may share one:
   * EFFECT_SHUANG_PAO and EFFECT_DUO_PAO both give EF_MODE_YiPaoDuoX. An id without an entry stays
   * as it is.
   */
  mapToCommonEffectId(effect: number): number {
    return localIds[effect] ?? effect;
  }

  /**
   * A config whose type isn't tested here, or that has none, plays as a spine. The frame and
   * dragon-bones branches take no placement.
   */
  playCommonPaixingEffect(effect: number, side: Side, done?: Done, placement?: Placement): void {
    const config = this.getEffectResByEffectId(effect);
    if (!config) new FanWords(this).play(effect, side, done, placement);
    else if (config.effectResType === EFFECTRESTYPE.DRAGONBONES) this.playQysZimoAnimation(side, done);
    else if (config.effectResType === EFFECTRESTYPE.FRAME) this.playFrameAnimation(config, side, done);
    else if (config.effectResType === EFFECTRESTYPE.STATIC_IMAGE)
      this.playStaticImageEffect(config, side, done, placement);
    else this.playSpineAnimation(config, side, done, placement);
  }

  getEffectResByEffectId(effect: number): EffectConfig | null {
    return this.resolveEffectConfig(effect);
  }

  resolveEffectConfig(effect: number): EffectConfig | null {
    // Ids from playEffectBySide were remapped before. Doing it twice changes nothing as long as no
    // target of the remap is remapped itself.
    const id = this.normalizeEffectId(effect);
    // The first hit counts: the rule set's own config, the table under the mapped id, the table
    // under the effect's id, and last the change of a flower.
    const common = this.mapLocalToCommonEffectId(id);
    return (
      this.getLocalOverrideEffectConfig(id) ??
      (common === null ? undefined : MahjongLocalEffectCfg[this.mapToCommonEffectId(common)]) ??
      MahjongLocalEffectCfg[this.mapToCommonEffectId(id)] ??
      (id === Effect.EFFECT_CHANGEFLOWER ? changeOfFlower : null)
    );
  }

  // ---- What to hear

  getSoundConfig(effect: number): readonly EffectSound[] | number | undefined {
    // The entry of the local effect comes before one under the id itself.
    return SOUND_CFG[this.mapToCommonEffectId(effect)] ?? SOUND_CFG[effect];
  }

  playSound(isSilent: boolean, effect: number): void {
    if (isSilent) return;
    const own = this.getSoundNameByEffectId(effect);
    const sound = this.soundOf(effect);
    // A rule set's sound replaces the table's. If it is a list, every name in it plays, whereas
    // the table's sounds are drawn from by chance.
    if (own) for (const name of [own].flat()) MahjongSoundProxy.Instance.playEffectByName(name);
    else if (sound) MahjongSoundProxy.Instance.playEffectByName(sound);
  }

  /** One of those in the table. A number there leads on to another effect's. */
  protected soundOf(effect: number): EffectSound | undefined {
    let sounds = this.getSoundConfig(effect);
    // Five steps at most, so entries that lead to each other can't loop for ever. What is still a
    // number then gives no sound.
    for (let steps = 0; typeof sounds === 'number' && steps < 5; steps++)
      sounds = this.getSoundConfig(sounds);
    return typeof sounds === 'object' && sounds.length > 0 ? sample(sounds) : undefined;
  }

  // ---- Playing

  /** Everything of an effect hangs on one node, which goes with its end. */
  begin(done?: Done): { root: Node; end: Done } {
    const root = new Node('effect');
    const end = () => {
      // The second call finds nothing to delete and stops here, so an animation that ends after a
      // reset does no harm. Deleting comes before done, which may itself reset the manager.
      if (!this.ends.delete(end)) return;
      root.destroy();
      done?.();
    };
    this.ends.add(end);
    this.node.addChild(root);
    return { root, end };
  }

  getPositionBySide(side: Side): Point {
    return places[side] ?? { x: 0, y: 0 };
  }

  setEffectNodePos({ ignorePos, offset, posX, posY }: EffectConfig, node: Node, side: Side): void {
    // The node keeps the position it already has.
    if (ignorePos) return;
    const place = this.getPositionBySide(side);
    const aside = offset?.[side] ?? { x: 0, y: 0 };
    // posX and posY replace the seat's place together with the offset. A 0 there counts as not
    // given.
    assign(node, { x: posX || place.x + aside.x, y: posY || place.y + aside.y });
  }

  playSpineAnimation(config: EffectConfig, side: Side, done?: Done, placement?: Placement): void {
    const { root, end } = this.begin(done);
    // A name holds for all sides, a list has one for each. Such a list needs an entry for the side
    // that plays.
    const ofSide = (name: string | readonly string[] = '') => (typeof name === 'string' ? name : name[side]!);
    const { bgAnima, slot, attachment, skinName } = config;
    // Only the own side gets a light, and only if the config names its animation.
    const isLit = bgAnima !== undefined && side === Side.SIDE_BOTTOM;
    if (isLit) {
      // Added before the word, so it lies behind.
      const light = this.addSpine(root, config, side);
      light.node.scale = (config.scale || 1) * LIT_SCALE;
      light.playAnimation('eff_light_bg.json', bgAnima, false);
    }
    const spine = this.addSpine(root, config, side);
    spine.node.scale = config.scale || 1;
    if (placement) place(spine.node, placement);
    // Comes after place, so the factor applies to whatever scale the node has by then. Without a
    // placement a scale of 0.8 becomes 1.28.
    if (isLit) spine.node.scale *= LIT_SCALE;
    // Handed over as ready, since it needs the loaded skeleton. It changes a slot's picture only
    // if the config names slot and attachment and the skeleton has both.
    const dress = () => {
      const found = slot && spine.skeleton?.findSlot(slot);
      const picture = slot && attachment && spine.skeleton?.getAttachment(slot, attachment);
      if (found && picture) found.attachment = picture;
    };
    const film = { file: ofSide(config.url), animation: ofSide(config.anime), skin: skinName, ready: dress };
    // Noted for onDestroy, which releases these files.
    this.files.add(film.file);
    playOnce(spine, film, end);
  }

  private addSpine(root: Node, config: EffectConfig, side: Side): Spine {
    const node = instantiate(effectSpine);
    const spine = node.requireComponent(Spine);
    this.setEffectNodePos(config, node, side);
    if (config.premultipliedAlpha) spine.onSetPremultipliedAlpha(true);
    // The two speeds multiply: a time of 2 under an effectTimescale of 1.5 plays three times as
    // fast.
    spine.timeScale = (config.time || 1) * this.effectTimescale;
    root.addChild(node);
    return spine;
  }

  /** A word, with a plate behind it that says how much it's worth. */
  playStaticImageEffect(config: EffectConfig, side: Side, done?: Done, placement?: Placement): void {
    const { imgPath, duration = USUAL_MS, scale = 1 } = config;
    // Without a picture nothing is begun, and done comes at once.
    if (!imgPath) {
      done?.();
      return;
    }
    const { root, end } = this.begin(done);
    const node = assign(new Node('StaticImageEffect'), { scale });
    this.setEffectNodePos(config, node, side);
    if (placement) place(node, placement);
    root.addChild(node);
    // Read after the placement, because the tween has to bring the word back to exactly this x.
    const { x } = node;
    assign(node, { x: x - GLIDE, opacity: 0 });
    // Called once the last picture has been set, so the word doesn't glide in empty. The delay
    // counts in seconds, hence the division: 500 ms become 0.5.
    const start = () =>
      tween(node)
        .to(GLIDE_SECONDS, { x, opacity: 255 }, 'sineOut')
        .delay((duration * this.getFanEffectDurationScale()) / 1000)
        .to(GLIDE_SECONDS, { x: x + 2 * GLIDE, opacity: 0 }, 'sineIn')
        .call(end)
        .start();
    const plate = plateOf(config);
    if (!plate) {
      node.addComponent(Sprite).setSFAsyncEx(imgPath, start);
      return;
    }
    // The plate's node is added first and so lies behind the word.
    const [back, front] = ['FanBg', 'FanFg'].map((name) => {
      const layer = new Node(name);
      node.addChild(layer);
      return layer.addComponent(Sprite);
    });
    // One picture after the other, so that the glide waits for both.
    back!.setSFAsyncEx(plate, () => front!.setSFAsyncEx(imgPath, start));
  }

  /** Pictures in turn, as a prefab has them. */
  playFrameAnimation(config: EffectConfig, side: Side, done?: Done): void {
    this.playClip(config.res, (node) => this.setEffectNodePos(config, node, side), done);
  }

  /** `put` gives the prefab's node its place. It ends at once when there is nothing to play. */
  protected playClip(res = '', put: (node: Node) => void, done?: Done): void {
    // Begun before anything can fail, so that every way out goes through end, which removes the
    // node and calls done.
    const { root, end } = this.begin(done);
    const prefab = assetManager.getAsset(res, 'prefab');
    if (!prefab) {
      end();
      return;
    }
    const node = instantiate(prefab);
    put(node);
    root.addChild(node);
    // Set before play, so that a clip which stops at once is heard too.
    node.on('stopped', end);
    if (node.getComponent(ClipPlayer)?.play()) return;
    engine.console.warn(`"${node.name}" has no animation to play`);
    end();
  }

  /** A view that ends by itself: `done` comes only when there is none. @others */
  playDragonAnim(config: EffectConfig, side: Side, done?: Done): void {
    const { root, end } = this.begin(done);
    assetManager.load(config.res ?? '', 'prefab', null, (_, prefab) => {
      // The load can outlast the effect. After a reset the root is no longer valid, and end has
      // nothing left to do.
      if (!prefab || !root.isValid) {
        end();
        return;
      }
      const node = instantiate(prefab);
      this.setEffectNodePos(config, node, side);
      root.addChild(node);
      node.getComponent(BaseView)?.setData(config);
    });
  }

  /** The light of a hand of one suit. @others */
  playQysEffect(): void {
    // SIDE_UNKNOW has no place of its own, so x is 0 and posY alone sets the height.
    const config = { url: 'eff_tingpai.json', anime: 'animation', premultipliedAlpha: true, posY: -355 };
    this.playSpineAnimation(config, Side.SIDE_UNKNOW);
  }

  // ---- Moods

  getEmotionResByEffectId(emotion: number): Mood | undefined {
    return allMoods[emotion];
  }

  getSoundNameByEmotionId(emotion: number): string | undefined {
    return allMoods[emotion]?.sound;
  }

  /** With both, as the seats show it. */
  moodOf(emotion: number): Mood | undefined {
    const mood = this.getEmotionResByEffectId(emotion);
    // A rule set can change just the sound by overriding getSoundNameByEmotionId; if that gives
    // none, the mood's own stays.
    return mood && { ...mood, sound: this.getSoundNameByEmotionId(emotion) ?? mood.sound };
  }

  /** @others */
  playEmotionEffectBySide(emotion: number, side: Side, done?: Done, isSilent = false): void {
    const sound = this.getSoundNameByEmotionId(emotion);
    // Comes before the test for a mood, so a sound is heard even when there is nothing to show.
    if (sound && !isSilent) MahjongSoundProxy.Instance.playEffectByName(sound);
    const mood = this.getEmotionResByEffectId(emotion);
    if (!mood) {
      done?.();
      return;
    }
    const { file, animation, scale } = mood;
    // A mood plays like any other spine. For the own side the offset gives y = -150 - 90 = -240;
    // the other sides have no entry and keep their places.
    this.playSpineAnimation({ url: file, anime: animation, scale, offset: moodOffset }, side, done);
  }
}
