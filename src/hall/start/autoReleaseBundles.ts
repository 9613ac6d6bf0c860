/** Their views are given up when memory runs short. Names without a bundle in this build belong to others. */
export const autoReleaseBundles: readonly string[] = `
  module_personinfo module_personinfo_help module_help module_friendroom module_friendroom_hall
  module_friendroom_game module_hall_lotterydraw module_login_scene module_exchange module_bag module_game_live
  module_addMini module_first module_friends_list module_match module_moregame module_openmatch module_signup
  module_sign module_shortcut module_store module_taskTip module_usergift module_winQiuka module_collectGold
  module_broke module_box module_bisaijia module_billion module_activity_center module_activity_center_old
  module_drawMaotai module_yuxwelfare module_moments module_qiandao module_recharge module_recharge_activ
  module_serviceagreement module_skyred module_surprizeblind module_update module_dress module_video module_ycyz
  module_omikuji module_wechatvideo module_battlePass module_archives module_game_addHp module_switch_match
  module_game_playview module_game_settings module_game_starttips module_friendroom_activity module_guide
  module_breakIce_recharge module_game_begin module_game_trust module_newUserTask module_hzxlRewardGuide
  module_newUserTaskOpen module_jdloginguidance module_inviteNewUser module_nextDayGift module_coinTree
  module_recharge_limit module_logoff module_share_group_redpacket module_avatarRecommend module_dress_bag
  module_growthfund module_clock module_gameclub module_coinbill`
  .trim()
  .split(/\s+/);
