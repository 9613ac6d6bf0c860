import { showToast } from '../../net/notices';
import * as amounts from './amounts';
import * as heads from './heads';
import * as messageLock from './messageLock';
import * as names from './names';
import * as nodes from './nodes';
import * as pictures from './pictures';
import * as platform from './platform';
import { log } from './say';
import * as texts from './texts';
import * as values from './values';
import * as weChat from './weChat';

/** The small helpers of the hall's and the tables' screens under one name. */
export const YuxUtil = {
  /** The next table is entered through the loading view. */
  isSingUp: false,
  tmpGender: 0,
  /** Seconds since 1970. */
  IOS_OPEN_TIME: 1740034800,
  ...nodes,
  log,
  showToast,
  ...names,
  ...heads,
  ...amounts,
  ...texts,
  ...values,
  ...pictures,
  ...platform,
  ...messageLock,
  ...weChat,
};
