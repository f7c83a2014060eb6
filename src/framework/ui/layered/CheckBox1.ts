/*
 * Subclass of `CheckBox_T` that adds nothing and inherits its type code.
 */
import { CheckBox_T } from './CheckBox_T';

export class CheckBox1 extends CheckBox_T {}
