/** Posted on the bus twice a second, by whoever watches the view manager: whether it is opening a view. */
export const IS_BUSSY = 'GameBusyCheckManagerIS_BUSSY';
export const IS_NOT_BUSSY = 'GameBusyCheckManagerIS_NOT_BUSSY';
