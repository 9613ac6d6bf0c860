import { Component } from './component';
import { type EasingName, easings } from './easing';
import { players } from './frame/players';
import type { Node } from './node';
import { type AssetRef, type ComponentSpec, comp, type Props } from './prefab';
import { component } from './registry';
import { Sprite } from './sprite';
import { SpriteFrame } from './spriteFrame';

type Field = 'x' | 'y' | 'width' | 'height' | 'scale' | 'scaleX' | 'scaleY' | 'angle' | 'opacity';

/** Seconds, value, and how the way from there to the next key is eased. */
export type Key = readonly [seconds: number, value: number, easing?: EasingName];

/** What a clip does with one node. */
export interface Track {
  keys?: Partial<Record<Field, readonly Key[]>>;
  /** Pictures in turn, so many a second, over and over. */
  pictures?: { rate: number; frames: readonly (SpriteFrame | AssetRef<SpriteFrame>)[] };
}

/** A prepared animation of a node and its children. */
export interface Clip {
  name: string;
  seconds: number;
  loop?: boolean;
  /** By the path of a child; "" is the node itself. */
  tracks: Readonly<Record<string, Track>>;
}

interface Playing {
  clip: Clip;
  time: number;
  nodes: [Node, Track][];
}

/**
 * Plays clips on its node, where it sends `lastframe` at the end of every pass, `finished` at the natural end and
 * `stopped` at either end, each with the clip's name.
 */
@component('ClipPlayer', { copied: ['clips', 'defaultClip', 'playsOnLoad', 'speed'] })
export class ClipPlayer extends Component {
  clips: readonly Clip[] = [];
  /** A name; "": the first. */
  defaultClip = '';
  /** Starts the default clip by itself. */
  playsOnLoad = false;
  speed = 1;

  private playing: Playing | null = null;

  override onLoad(): void {
    if (this.playsOnLoad) this.play();
  }

  /** From its beginning. False when there is no such clip. */
  play(name = this.defaultClip): boolean {
    const clip = this.find(name);
    if (!clip) return false;
    this.stop();
    const nodes: [Node, Track][] = [];
    for (const [path, track] of Object.entries(clip.tracks)) {
      const node = path === '' ? this.node : this.node.getChildByPath(path);
      if (node) nodes.push([node, track]);
    }
    this.playing = { clip, time: 0, nodes };
    players.add(this);
    show(nodes, 0);
    return true;
  }

  /** Leaves everything as it is now. */
  stop(): void {
    if (!this.playing) return;
    const { name } = this.playing.clip;
    this.playing = null;
    players.remove(this);
    this.node.emit('stopped', name);
  }

  /** Seconds at normal speed; 0 when there is no such clip. */
  length(name = this.defaultClip): number {
    return this.find(name)?.seconds ?? 0;
  }

  /** Kept by the engine. */
  advance(dt: number): void {
    const { playing } = this;
    if (!playing) return;
    const { clip, nodes } = playing;
    playing.time += dt * this.speed;
    const isPassOver = playing.time >= clip.seconds;
    if (isPassOver && clip.loop && clip.seconds > 0) playing.time %= clip.seconds;
    show(nodes, Math.min(playing.time, clip.seconds));
    if (!isPassOver) return;
    this.node.emit('lastframe', clip.name);
    if (clip.loop || this.playing !== playing) return;
    this.playing = null;
    players.remove(this);
    this.node.emit('finished', clip.name);
    this.node.emit('stopped', clip.name);
  }

  private find(name: string): Clip | undefined {
    return name === '' ? this.clips[0] : this.clips.find((clip) => clip.name === name);
  }
}

function show(nodes: readonly [Node, Track][], time: number): void {
  for (const [node, { keys, pictures }] of nodes) {
    for (const field in keys) node[field as Field] = valueAt(keys[field as Field]!, time);
    if (!pictures) continue;
    // At the very end of a clip the last picture stays.
    const turn = Math.max(0, Math.ceil(time * pictures.rate) - 1);
    const frame = pictures.frames[turn % pictures.frames.length];
    const sprite = node.getComponent(Sprite);
    if (sprite && frame instanceof SpriteFrame && frame !== sprite.frame) sprite.frame = frame;
  }
}

function valueAt(keys: readonly Key[], time: number): number {
  const next = keys.findIndex(([at]) => at > time);
  if (next === 0) return keys[0]![1];
  if (next < 0) return keys.at(-1)![1];
  const [from, start, easing = 'linear'] = keys[next - 1]!;
  const [to, end] = keys[next]!;
  return start + (end - start) * easings[easing]((time - from) / (to - from));
}

/** `clipPlayer([{ name: 'spin', seconds: 1, loop: true, tracks: { '': { keys: { angle: [[0, 0], [1, -360]] } } } }])` */
export function clipPlayer(clips: readonly Clip[], props: Props<ClipPlayer> = {}): ComponentSpec {
  return comp(ClipPlayer, { ...props, clips });
}
