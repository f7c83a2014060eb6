import { ViewLevel_T, ViewSizeType_T } from '../../framework/ui/ViewConst';

/** Common registration options of all hubs. */
export const hubView = { level: ViewLevel_T.$_VIEW1, size: ViewSizeType_T.$_FULL };
