import { msgCenter } from '../../../core/bus/MsgCenter';
import { HallSceneMoveDirType, UIEventIds } from '../../../core/defs/UIEventTypes';
import { timer } from '../../../core/Timer';
import type { Node } from '../../../engine/node';
import { BaseScene } from '../../BaseScene';
import type { OpenRequest } from '../../UIData';
import { uiManager } from '../../UIManagerEx';
import { HallSceneBgMoveCom } from './HallSceneBgMoveCom';

/** Milliseconds after which a view that hasn't opened is given up. */
const PATIENCE = 5000;

/**
 * A scene whose background, its child "bg", slides away when a full-screen view opens from it, and home when the view
 * closes. "node_match" is hidden meanwhile. A button "close" shows when the view fails to open. Without a background
 * that moves, views open at once.
 */
export abstract class BaseSceneScrollTween<Data = unknown> extends BaseScene<Data> {
  protected _dir = HallSceneMoveDirType.eHSMDT_MID;
  /** The view that opens when the slide is under way. */
  protected _uiparam: OpenRequest | null = null;
  protected _moveCom: HallSceneBgMoveCom | null = null;
  protected _match: Node | null = null;
  private close: Node | null = null;

  get Dir(): HallSceneMoveDirType {
    return this._dir;
  }

  override onLoad(): void {
    super.onLoad();
    this._moveCom = this.node.getChildByName('bg')?.getComponent(HallSceneBgMoveCom) ?? null;
    this._moveCom?.setCallBack(this.onMoveBack, this);
    this._match = this.node.getChildByName('node_match');
    this.close = this.node.getChildByName('close');
    this.close?.on('click', this.clickBackMain, this);
  }

  override onDestroy(): void {
    timer.clearAll(this);
  }

  override addEvent(): void {
    super.addEvent();
    msgCenter.on(UIEventIds.MAIN_HALL_SCENE_START_MOVE_OPEN, this, this.clickToFullView);
    msgCenter.on(UIEventIds.MAIN_HALL_SCENE_START_MOVE_CLOSE, this, this.clickBackMain);
  }

  override removeEvent(): void {
    super.removeEvent();
    msgCenter.offAll(this);
  }

  clickToFullView(order?: { dir: HallSceneMoveDirType; inputParam: OpenRequest }): void {
    if (!order) return;
    this._uiparam = order.inputParam;
    if (this._moveCom) {
      order.inputParam.notUseLoading = true;
      this.onSetSceneActivity(false);
      this.onShowMainView(false);
    }
    this.slide(order.dir);
  }

  clickBackMain(): void {
    this._uiparam = null;
    this.slide(-this._dir);
  }

  private slide(dir: HallSceneMoveDirType): void {
    uiManager.closeOtherWindow();
    this._dir = dir;
    if (this._moveCom) this._moveCom.OnStartMove(dir);
    else this.onMoveBack();
  }

  /** The slide is under way. */
  onMoveBack(): void {
    const request = this._uiparam;
    if (request) this.openView(request);
    else this.comeHome();
  }

  private openView(request: OpenRequest): void {
    const { finishCb } = request;
    this._uiparam = null;
    request.finishCb = (error) => {
      finishCb?.(error);
      this._openFinishCb(error);
    };
    timer.once(PATIENCE, this, this._showClose);
    uiManager.showInRootAsync(request);
  }

  private comeHome(): void {
    timer.clear(this, this._showClose);
    if (this.close) this.close.active = false;
    this.onSetSceneActivity(true);
    this.onShowMainView(true);
    this._dir = HallSceneMoveDirType.eHSMDT_MID;
    this.onOpenAnima();
  }

  protected _openFinishCb(error?: unknown): void {
    timer.clear(this, this._showClose);
    if (error) this._showClose();
  }

  /** The player leads the scene home; without the button it comes by itself. */
  protected _showClose(): void {
    if (this.close) this.close.active = true;
    else this.clickBackMain();
  }

  protected onSetSceneActivity(isVisible: boolean): void {
    if (this._match) this._match.active = isVisible;
  }

  // For subclasses: the scene leaves or is back.
  protected onShowMainView(_isVisible: boolean): void {}
  protected onOpenAnima(): void {}
}
