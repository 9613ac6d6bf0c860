import { particles } from '../../engine/particles';
import { prefab } from '../../engine/prefab';

/** The sparks where a flying reward arrives. */
export default prefab('RewardEffect', {}, [
  particles('hall_common_RewardEffect.png', {
    count: 8,
    seconds: 0.5,
    speed: 260,
    spread: 360,
    gravity: 300,
  }),
]);
