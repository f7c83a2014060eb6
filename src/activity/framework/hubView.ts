import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';

/** What the registrations of all hubs share. */
export const hubView = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL };
