import { Manager_T } from '../../framework/Manager_T';
import { type ViewOpenType, ViewOpenType_T } from '../../framework/ui/ViewConst';
import type { KnownScreens } from '../registry/known';

type Known = keyof KnownScreens;
type Screen<View extends Known> = KnownScreens[View]['screen'];
type Data<View extends Known> = KnownScreens[View]['data'];

/** The methods that take a screen's data where `f_show` does not, by its number. */
export const dataMethods = new Map<number, string>();

/**
 * Opens a screen with what it shows: `open(ViewId.MAIL_CONTENT, mail)`; none when the gate refuses.
 *
 * Only a number that is not known before run time, as of a link, goes to `Manager_T.$_view.f_show`, where nothing checks
 * what it is opened with.
 */
export function open<View extends Known>(view: View, ...data: Data<View>): Screen<View> | undefined {
  return show(view, data);
}
/** Opens it in place of the screens that stand there, to which closing it leads back. */
export function goTo<View extends Known>(view: View, ...data: Data<View>): Screen<View> | undefined {
  return show(view, data, ViewOpenType_T.$_GOTO);
}
export function openAs<View extends Known>(
  type: ViewOpenType,
  view: View,
  ...data: Data<View>
): Screen<View> | undefined {
  return show(view, data, type);
}

function show<View extends Known>(view: View, data: unknown[], ...type: [ViewOpenType?]): Screen<View> | undefined {
  const method = data.length ? dataMethods.get(view) : undefined;
  const { $_view } = Manager_T;
  if (!method) return $_view.f_show(view, data.length ? data : null, ...type) as Screen<View> | undefined;
  const giveData = (screen: object) => (screen as Record<string, (...data: unknown[]) => void>)[method](...data);
  return $_view.f_show(view, null, type[0], giveData) as Screen<View> | undefined;
}
