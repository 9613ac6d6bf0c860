import { ChannelID } from '../../../../core/channel/ChannelID';
import { GameConfig } from '../../../../core/GameConfig';
import { timer } from '../../../../core/Timer';
import { engine } from '../../../../engine/engine';
import { Label } from '../../../../engine/label';
import { component } from '../../../../engine/registry';
import { ProgressBar } from '../../../../engine/widgets/ProgressBar';
import { isWx } from '../../../../hall/util/platform';
import { host } from '../../../../host/host';
import { BaseComponent } from '../../../../ui/BaseComponent';

const TICK = 10_000;
/** Ticks from one look at the battery to the next. */
const BATTERY_TICKS = 6;

/** The time of day and how full the battery is. An app's own status bar tells both. */
@component('MahjongSystemView')
export class MahjongSystemView extends BaseComponent {
  private ticks = 0;

  override addEvent(): void {
    this.node.active = [ChannelID.Web, ChannelID.WeChat].includes(GameConfig.Channel);
    if (!this.node.active) return;
    this.ticks = 0;
    this.tick();
    timer.loop(TICK, this, this.tick);
  }

  override removeEvent(): void {
    timer.clearAll(this);
  }

  private tick(): void {
    const now = new Date(host.now());
    const time = [now.getHours(), now.getMinutes()].map((part) => String(part).padStart(2, '0'));
    this.node.child('img_battery_bg/lbl_system_time', Label).text = time.join(':');
    if (this.ticks++ % BATTERY_TICKS === 0) this.readBattery();
  }

  /** Where nobody can tell how full it is, it looks full. */
  private readBattery(): void {
    const bar = this.node.child('img_battery_bg/batteryBar', ProgressBar);
    if (!isWx()) return;
    host.miniGame?.getBatteryInfo?.({
      success: ({ level }) => {
        if (level) bar.progress = level / 100;
      },
      fail: () => {
        bar.progress = 0;
        engine.console.warn('获取电量失败!');
      },
    });
  }
}
