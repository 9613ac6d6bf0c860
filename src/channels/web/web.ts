/*
 * Puts the browser's channel class and login component together under one id, without a cashier.
 */
import { ChannelID } from '../../core/channel/ChannelID';
import type { BuiltChannel } from '../builtChannels';
import { LoginWebComp } from './LoginWebComp';
import { WebChannel } from './WebChannel';

const web: BuiltChannel = { id: ChannelID.Web, Channel: WebChannel, LoginComp: LoginWebComp };
export default web;
