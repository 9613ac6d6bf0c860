/*
 * The rules page that the question mark in PiggyBankView opens.
 */
import { rulesWindow } from '../rulesWindow';

export default rulesWindow('piggyBankExplainView', {
  title: 'piggy_bank_rules_title.png',
  page: 'piggy_bank_rules.png',
});
