import { type Controls, controls } from './controls';
import { type Models, models } from './models';

/**
 * For tests: replaces models, controls and the role. Names that begin with `f_get` need a function that returns the
 * object, all others the object itself:
 *
 *   mockFeatures({ f_getLogin: () => login, red, $_arena, $_role: role });
 */
export function mockFeatures(values: Readonly<Record<string, unknown>>): void {
  for (const [name, value] of Object.entries(values)) {
    const make = name.startsWith('f_get') ? (value as () => never) : () => value as never;
    if (name in models.classes) models.register(name as keyof Models, make);
    else if (name in controls.classes) controls.register(name as keyof Controls, make);
    else Object.assign(models, { [name]: value });
  }
}
