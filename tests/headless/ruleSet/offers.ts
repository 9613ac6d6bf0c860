/*
 * Calls, on a running table, the methods that rules may use at will, to exercise them together. It
 * starts from the Play view, goes on to its furniture, then to the bottom hand and the left hand,
 * and ends with a full refresh of the table. The calls change the real views and the hands they
 * show, so their order matters: ids and tiles are read before the step that removes them. The
 * table must already be dealt, because many lookups assume that a tile, a seat or a record is
 * there.
 */
import {
  ActionButton,
  ButtonState,
  CharacterEmotionDef,
  HLXLHuTileProxy,
  type MahjongTileNode,
  MeldType,
  Node,
  type OtherHandView,
  type OwnHandView,
  SCHuTileProxy,
  Side,
  TileSuit,
  TileViewGenerator,
  tableData,
  tween,
} from '../../../src/rulesets';
import type { Play } from './Play';

// What a table offers beside what it asks: rules may call it whenever they like.

export function useAll(table: Play): void {
  useTable(table);
  useFurniture(table);
  const { mahjongBoard_: board } = table;
  // The casts rely on the bottom side holding the player's own hand and the left side another's.
  useOwnHand(board.getHandView(Side.SIDE_BOTTOM) as OwnHandView);
  useOtherHand(board.getHandView(Side.SIDE_LEFT) as OtherHandView);
  board.refreshMeldInHandBySide(Side.SIDE_RIGHT);
  table.refreshView();
}

function useTable(table: Play): void {
  const [first, last] = table.getForIndex();
  // Both ends belong to the range, hence the <=: a pair of 0 and 3 visits four seats.
  for (let seat = first; seat <= last; seat++) table.changeActiveSeat(seat, table.getWaitSeconds());
  table.startCountDown(Side.SIDE_LEFT, 5);
  table.stopCountDown();

  // Each part drawn anew
  table.refreshFace();
  table.refreshGameInfo();
  table.refreshRemainTileCount();
  table.refreshChatPanel();
  table.initTableClockData();
  table.initMahjongBoardData();
  table.initCharacterData();
  table.initTingInfoData();
  table.initTrustData();
  table.initRequestAcionBtn();
  table.initRecommondTileData();

  // What lies over it
  for (const node of [table.mahjongSystemNode, table.scoreActionNode_]) node.opacity = 255;
  table.showTxtMessage('流局', null, -200);
  table.showImgMessage('common_tips_01.png', null, -200);
  table.showActionPanel({ [ActionButton.BTN_PASS]: ButtonState.STATE_BTN_VISIBLE });
  table.showTrustView(true);
  table.removeTrustView();
  table.removeGoodTileAnim();
  // Without any button nodes the length is 0, and false is passed.
  table.setFlowButtonVisible(table.getFlowButtonNodes().length > 0);
  table.hideFlowView();
  table.paixingComplete(null, null);

  table.checkShowTingSign(true);
  table.doCleanTingJob();
  // The discards are cleaned only while there is a game record.
  if (table.isGameDataExist) table.cleanAllDiscardTiles();
  table.refreshBankRuptState(false, { seat: first });
}

function useFurniture({
  actionPanel_: panel,
  characterManager_: seats,
  effectManager_: effects,
  gameInfoView_: bar,
  roundStartView_: deal,
  scoreAction_: scores,
  tableClock_: clock,
  tingInfoLayer_: waits,
}: Play): void {
  seats.setCharacterOpacity(seats.characterViews_.length === 4);
  seats.hidePlayerCard();
  for (const side of [Side.SIDE_LEFT, Side.SIDE_BOTTOM]) seats.characterInfoMap_[side]!.setSide(side);

  bar._updateLayout();
  bar.setIsShowRemainTiles(true);
  for (const part of [bar.laiInfoView_, bar.baoInfoView_, bar.exchangeArrow_, bar.exchangeTileView_])
    part.active = false;
  bar.imgGoodCardFlag_.active = true;
  bar.hideLayout();

  // The alert goes on when the focus reaches the bottom side and off when it moves to another; the
  // side before does not matter.
  clock.setOnFocusChangeListener((_before, now) => clock.setAlertEnable(now === Side.SIDE_BOTTOM));
  // The clock starts with 3 at least: a count of 1 becomes 3, while 8 stays 8.
  clock.setClockStartCount(Math.max(3, clock.getCurrentClockCount()));

  waits.OnCancelAutoHu();
  // The click is made only while the button is shown.
  if (panel.isActionBtnShow(ActionButton.BTN_CANCEL)) panel.clickBtn(ActionButton.BTN_CANCEL);
  deal.playGameStartAnim();

  // One scale relative to the other: with 1 and 2 the result would be 0.5.
  effects._paixing_effect_timescale = effects.gfAndXyEffectTimeScale / effects.pengAndGangTimeScale;
  effects.playQysEffect();
  effects.playDragonAnim({ res: 'goodTileView.prefab' }, Side.SIDE_BOTTOM);
  effects.playEmotionEffectBySide(CharacterEmotionDef.EMOTION_ID_ZHAXIN, Side.SIDE_BOTTOM);
  effects.resetEffectManager();

  scores.addGodGiftScoreLabel();
  scores.playScoreBgSpine();
  scores._playScoreAnim32Fan(10_000);
  scores.onExit();
}

function useOwnHand(hand: OwnHandView): void {
  const [drawn] = hand.tileViewList_;
  // The id is kept here because the views are removed further down, while the last steps still
  // need it. An empty hand would fail on this line.
  const id = drawn!.getTileId()!;
  hand.startCheckTing(id);
  hand.stopCheckTing(id);
  hand.cancelCheckTing();
  hand.onTileClick(drawn!);
  hand.setLockTouch(false);
  hand.findCurDiscardTileView()?.liftDown();

  // Tiles that come and go
  const place = hand.getLayLayoutInfoByIndex(0, hand.isDrawStage());
  // No layout may come back for index 0; then the new tile keeps the position it was made with.
  // Either way it goes back to TileViewGenerator, so nothing here may hold on to it.
  const laid = hand.newLayTileView(0, id, true);
  if (place) laid?.setPosition(place);
  TileViewGenerator.returnTileView(laid);
  hand.removeStandTileViewByIndex(0);
  // This reads the second tile of the hand's record, so at least two must be there.
  hand.removeStandTileViewByTile(hand.hand_!.getTiles()[1]!);
  hand.removeAllHandTiles();
  hand.removeHandTileById(id);
  hand.refreshHandTiles();
  useTile(hand.putOneTileInHand(0, id, true)!);
}

function useOtherHand(hand: OtherHandView): void {
  const { discardProxy_: river, meldViewProxy_: melds } = hand;
  const { paoSide } = hand.getCurrentWinPaoInfo();
  // As in the own hand's doWin, the win tile is drawn only if the preparation returns true.
  if (hand.prepareOtherWinFlow({ skipResultStage: true })) hand.drawWinTile();
  hand.doBumaDelete(() => hand.removeWinTileView());

  // Slots count from 0, so of five discards slot 4 gets true and slots 0 to 3 get false, which
  // leaves the mark on the newest alone.
  river.forALLDiscardTileView((slot, view) => view.showDiscardMark(slot + 1 === river.getDiscardTileCount()));
  // One before the next point is the newest discard; where no view lies there, nothing is called.
  river.getTileViewByIndex(river.getNextPoint() - 1)?.unCallMark();
  // With no discard to take an id from, 0 is passed. If the tile is not consumed, the whole river
  // is cleared.
  const last = hand.getLastDiscardTile()?.getTileId() ?? 0;
  if (!hand.consumePaoTileWithValidation(false, last)) hand.removeAllDiscardTiles();

  melds.setMahjongTilePositionOffset(0, 10);
  // The triplets get the side of the giver as their tag; the loop below sets the meld again only
  // on items whose tag is still falsy.
  for (const item of melds.getMeldItemsByType(MeldType.MELD_TYPE_KE)) item.setMeldTag(paoSide);
  melds.forALLMeldView((_position, item) => {
    if (!item.getMeldTag()) item.setMeld(item.getMeld());
  });
  if (!hand.getPengMeldsBySuit(TileSuit.TILE_SUIT_WAN)) hand.removeAllMeldViews();
  useWinners(hand);
}

/** The tiles that a side has won with, where hands go on after a win. */
function useWinners({ mahjongContainer_: container, side_: side }: OtherHandView): void {
  const row = new HLXLHuTileProxy(container, side);
  // The side must have a player, or reading the win info fails.
  row.refreshTiles(tableData().getPlayerInfoBySide(side)!.getWinInfo());
  row.getTableSpacePosition();
  row.onClickHu();
  for (const view of row.getHuTileViews()) view.setVisible(false);
  row.resetUI();
  const beside = new SCHuTileProxy(container, side);
  // The same view is handed over twice, first to the flight layer and then as a win tile, before
  // the proxy is reset.
  const view = TileViewGenerator.newLayTileView(side, 0, 1);
  beside.addFlightLayerChild(view!);
  beside.addWinTileView(view);
  beside.resetUI();
}

/** A tile is moved and marked by itself: nobody needs to know its node. */
function useTile(tile: MahjongTileNode): void {
  // Each setter gets the value just read plus one, so the tile moves by one unit from wherever it
  // was.
  tile.setPositionX(tile.getPositionX() + 1);
  tile.setPositionY(tile.getPositionY() + 1);
  tile.setZOrder(tile.getZOrder() + 1);
  tile.setAnchorPoint(0.5, 0.5);
  tile.setOpacity(200);
  tile.addChild(new Node('mark'));
  tile.runAction(tween(tile.node).to(0.1, { scale: 1 }));
  tile.setFanCount(tile.getFanCount() + 1);
  tile.updateNewTexture(tile.getTileId()!);
  tile.setBuArrowTexture(`face_1_${tile.getGuobuGangRes()}`);

  // What only some rules have
  const isMarked = [tile.isShowLaiZiFlag(), tile.isShowBaoCardFlag(), tile.isShowLaiPiFlag()].some(Boolean);
  // One flag is enough for the corner mark.
  if (isMarked || tile.isShowGangFlag() || tile.isExchangeBack()) tile.showCornerMark();
  tile.showBaiMask();
  tile.hideBaiMask();
  tile.updateGuiCount();
  tile.showExchangePoint();
  // This flips the current setting, whereas the next line writes back the value it has read.
  tile.setExchangeClickEnable(!tile.isExchangeClickEnable());
  tile.setTileNodeTingSignType(tile.getTileNodeTingSignType());
}
