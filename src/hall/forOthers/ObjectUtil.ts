export { cloneDeep as clone, isNil, isNumber } from 'es-toolkit';
export { isArray, isObject } from 'es-toolkit/compat';
