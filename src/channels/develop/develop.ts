/*
 * Pairs the web channel with a login scene that shows just its picture, under the Develop id.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import type { BuiltChannel } from '../builtChannels';
import { WebChannel } from '../web/WebChannel';
import { LoginDevelopComp } from './LoginDevelopComp';

const develop: BuiltChannel = { id: ChannelID.Develop, Channel: WebChannel, LoginComp: LoginDevelopComp };
export default develop;
