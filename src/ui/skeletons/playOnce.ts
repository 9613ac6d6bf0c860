import { SPINE_EVENTS, type Spine } from './Spine';

interface Film {
  file: string;
  animation: string;
  skin?: string;
  /** The skeleton is there and about to play. */
  ready?(): void;
}

/** Plays an animation to its end. `done` comes once, and at once when there is nothing to play. */
export function playOnce(spine: Spine, { file, animation, skin, ready }: Film, done: () => void): void {
  let isOver = false;
  const end = () => {
    if (isOver) return;
    isOver = true;
    done();
  };
  spine.on(SPINE_EVENTS.COMPLETE, end);
  spine.playAnimation(file, animation, false, end, skin, () => {
    if (!spine.skeleton?.animations.includes(animation)) {
      end();
      return;
    }
    ready?.();
    // One that isn't enabled yet, as in a view that is just being opened, would only remember it.
    spine.playAnima(animation, false, false);
  });
}
