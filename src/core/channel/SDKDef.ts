/** Bus events of the channels. */
export const Event_OnBeforeCloseReturn = 'Event_OnBeforeCloseReturn';
export const Event_OnShow = 'Event_OnShow';
export const Event_OnHide = 'Event_OnHide';
export const Event_Socket_Open = 'Event_Socket_Open';
export const Event_Socket_Close = 'Event_Socket_Close';
/** Posted with the new `AdState` whenever an ad unit changes. */
export const Event_ADState = 'Event_ADState';
