/*
 * Declares the replies on activities and payment orders, from the activity list to the
 * confirmation of a payment. The envelope of an activity is converted here, but its `ack` passes
 * through untouched for a reader that knows its fields.
 */
import { asReceived, boolean, code, id, list, map, number, record, reply, text } from './notation';

export const actBriefSchema = record({ activity_id: code, name: text, status: number, end_ts: text });
export const actsListAckSchema = reply({ red_dot: boolean, acts: list(actBriefSchema) });
/**
 * Inside `ack` names stay as sent, camelCase and nulls included; anything but a record becomes an
 * empty object.
 */
export const actPanelAckSchema = reply({ activity_id: code, ack: asReceived });
export const actRewardAckSchema = reply({ activity_id: code, ack: asReceived });
export const actStatusAckSchema = reply({ activity_id: code, status: number });
export const actEventAckSchema = reply();
export const actPurchaseAckSchema = reply({ package_id: code, items: map(number) });
export const actPurchasePkgAckSchema = reply({ activity_id: code, pkg_id: code, items: map(number) });
export const needPayAckSchema = reply({
  server_type: text,
  server_id: text,
  session_id: id,
  product_id: text,
  price: number,
});
export const createPayOrderAckSchema = reply({ order_id: text, pay_params: text });
export const queryOrderAckSchema = reply({
  order_id: text,
  status: number,
  create_time: number,
  pay_time: number,
  total_fee: number,
});
export const cancelOrderAckSchema = reply();
export const confirmHonorPayAckSchema = reply();
export const confirmApplePayAckSchema = reply();
export const confirmHuaweiPayAckSchema = reply();
