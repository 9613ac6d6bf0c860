/** How a scrolled content moves by itself along one axis: it glides, and springs back from beyond its ends. */
export interface Motion {
  /** Units to move in this step. */
  delta: number;
  /** Units a second. */
  velocity: number;
}

/** The share of its speed that a glide loses in a second is 1 - e^-GLIDE; the spring is critically damped. */
const GLIDE = 3;
const SPRING = 12;

const REST_SPEED = 15;
const REST_DISTANCE = 0.5;

/**
 * One step of `dt` seconds, exact for any length of it. `wayBack` is the way from the place beyond an end back to
 * that end, 0 within the ends; `roomAhead` is how far the content can still move until it reaches the next end.
 */
export function moveFreely(wayBack: number, roomAhead: number, velocity: number, dt: number): Motion {
  if (wayBack !== 0) return springBack(wayBack, velocity, dt);
  if (Math.abs(velocity) < REST_SPEED) return { delta: 0, velocity: 0 };
  const kept = Math.exp(-GLIDE * dt);
  const way = (velocity * (1 - kept)) / GLIDE;
  // A fast one reaches the end within a step; the spring takes over from there.
  const delta = Math.abs(way) > roomAhead + 1 ? Math.sign(way) * (roomAhead + 1) : way;
  return { delta, velocity: velocity * kept };
}

function springBack(wayBack: number, velocity: number, dt: number): Motion {
  const pull = velocity - SPRING * wayBack;
  const kept = Math.exp(-SPRING * dt);
  const away = (pull * dt - wayBack) * kept;
  const next = (velocity - SPRING * pull * dt) * kept;
  if (Math.abs(away) < REST_DISTANCE && Math.abs(next) < REST_SPEED) return { delta: wayBack, velocity: 0 };
  return { delta: away + wayBack, velocity: next };
}
