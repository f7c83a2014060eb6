import { getTimer, type Image, type Label, skinned, stage, type TouchEvent } from '../../engine';
import { InvalidationType_T } from '../../framework/InvalidationType_T';
import { Manager_T } from '../../framework/Manager_T';
import { LibConst_T } from '../../framework/Model_T';
import { LayerSubIndex_T } from '../../framework/ui/LayerSubIndex_T';
import type { Image_T } from '../../framework/ui/layered/Image_T';
import type { Text_T } from '../../framework/ui/layered/Text_T';
import { AlignType_T } from '../../framework/ui/widgets/looks/AlignType_T';
import { Pic } from '../../framework/ui/widgets/looks/Pic';
import { AlertPanelViewSkin } from '../../framework/ui/widgets/looks/skins';
import { checkBoxPicture } from '../../framework/ui/widgets/looks/styles';
import { EUIButton } from '../../framework/ui/widgets/parts/EUIButton';
import { EUIView_T } from '../../framework/ui/widgets/parts/EUIView_T';
import { Color_T } from '../../framework/util/Color_T';
import { FilterUtil_T } from '../../framework/util/FilterUtil_T';
import { ObjectUtil_T } from '../../framework/util/ObjectUtil_T';
import { models } from '../registry/models';

/**
 * Callback for a button. Receives the state of the check box and the extra arguments of `f_show`. `outside` is true if
 * the player has tapped beside the dialog.
 */
// biome-ignore lint/suspicious/noExplicitAny: the caller knows the types of its extra arguments
type Answer = (isCheck: boolean, params: any[], outside?: boolean) => unknown;
type TextAlign = Label['textAlign'];

const MODAL_ALPHA = 0.8;
const TEXT_WIDTH = 538;
const TEXT_Y = 5;
/** Maximum visible height of the message. The player scrolls to read longer ones. */
const MAX_HEIGHT = 700;
/**
 * A message up to this height is short. The area for the buttons is taller below short messages than below long ones.
 */
const SHORT_HEIGHT = 400;
const FOOT_OF_SHORT_MESSAGE = 150;
const FOOT_OF_LONG_MESSAGE = 100;
const YES_BACK = Pic.BUTTON;
const NO_BACK = Pic.BUTTON_BLUE;
const OK_LABEL = 'label_btn_ok_png';
const CANCEL_LABEL = 'label_btn_cancel_png';
const TITLE_LABEL = 'label_btn_tishi_png';

/** Number of times that a dialog has been opened. */
let useCount = 0;
/** The open dialogs. */
const onScreen = new Set<AlertPanel>();

/**
 * The general dialog: a message with buttons. Closed dialogs are pooled and reused. Most features use `ask` and
 * `explain` instead.
 */
export class AlertPanel extends skinned(EUIView_T, AlertPanelViewSkin) {
  // Flags for `f_show`: the close button, the confirm button, the yes and the no button, the check box, and all of them
  static readonly $_CLOSE = 1;
  static readonly $_SUER = 2;
  static readonly YES = 4;
  static readonly NO = 8;
  static readonly $_CHECK = 16;
  static readonly ALL = 31;
  /** The dialog that was opened last, or null if it is closed. */
  static $_alert: AlertPanel | null = null;

  /**
   * Opens a dialog. The yes and confirm buttons call `onConfirm`, the no button calls `onCancel`; then the dialog
   * closes.
   */
  static f_show(
    msg: string,
    thisObject: unknown = null,
    onConfirm: Answer | null = null,
    onCancel: Answer | null = null,
    flags: number | null = AlertPanel.$_CLOSE,
    align: number = AlignType_T.$_MIDDLE,
    backdropCloses = true,
    ...extra: unknown[]
  ): AlertPanel {
    const alert = Manager_T.$_pool.f_create(AlertPanel);
    alert.f_show(msg, thisObject, onConfirm, onCancel, flags, align, backdropCloses, ...extra);
    Manager_T.$_layer.f_addUI(LayerSubIndex_T.$_UI_TIP, alert);
    AlertPanel.$_alert = alert;
    return alert;
  }
  /** Whether a dialog is open. */
  static get f_isShown(): boolean {
    return onScreen.size > 0;
  }
  /** Closes all dialogs without calling the callbacks of their buttons. */
  static f_hide(): void {
    for (const alert of [...onScreen]) alert.f_dispose();
  }

  declare msg: string;
  declare $_funThisObj: unknown;
  declare $_confirmFun: Answer | null;
  declare $_cancelFun: Answer | null;
  declare $_flag: number | null;
  declare $_confirmParam: unknown[];
  declare $_alignType: number;
  declare $_modelClickHide: boolean;
  declare $_isCheck: boolean;
  /** False once `f_setCheckPoint` has moved the check box or changed its text. */
  declare $_checkNormalPos: boolean;
  // Labels of the title and the buttons. Each is the name of an image or, if the field after it is false, a text with
  // markup. An empty name stands for the default image.
  declare $_titleSource: string;
  declare $_titleIsImg: boolean;
  declare $_sureBtnLabelSource: string;
  declare $_sureBtnLabelIsImg: boolean;
  declare $_yesBtnLabelSource: string;
  declare $_yesBtnLabelIsImg: boolean;
  declare $_noBtnLabelSource: string;
  declare $_noBtnLabelIsImg: boolean;
  declare $_onCloseFun: (() => unknown) | null;
  declare $_onCloseFunThis: unknown;
  /** A new number each time the dialog opens; 0 while it is closed. */
  declare private useId: number;
  declare private openedAt: number;

  // These parts are null while the dialog is closed
  declare $_modal: Image_T | null;
  declare $_contentText: Text_T | null;
  declare $_btnClose: EUIButton | null;
  declare $_btnSure: EUIButton | null;
  declare $_btnYes: EUIButton | null;
  declare $_btnNo: EUIButton | null;
  declare $_btnCheck: EUIButton | null;

  override f_start(): void {
    super.f_start();
    this.touchEnabled = true;
    this.$_titleSource = '';
    this.$_titleIsImg = true;
    this.$_sureBtnLabelSource = '';
    this.$_sureBtnLabelIsImg = true;
    this.$_yesBtnLabelSource = '';
    this.$_yesBtnLabelIsImg = true;
    this.$_noBtnLabelSource = '';
    this.$_noBtnLabelIsImg = true;
    this.$_modelClickHide = true;
    this.$_isCheck = false;
    this.useId = ++useCount;
    this.openedAt = getTimer();
    setOpened(true);
  }

  override f_configUI(): void {
    super.f_configUI();
    const { $_component, $_stage } = Manager_T;
    this.$_modal = $_component.f_createImage(LibConst_T.$_MODE_TEXTURE_NAME, 0, 0, $_stage.width, $_stage.height);
    this.$_modal.alpha = MODAL_ALPHA;
    this.$_modal.f_click(this.f_onModelClick, this);
    this.f_addViewChildAt(this.$_modal, 0);
    onScreen.add(this);
    stage.input.screenChanged();

    const button = (...parts: Parameters<EUIButton['f_initialize']>) =>
      EUIButton.create(this, this.f_onBtnClick, ...parts);
    this.$_btnClose = button(this.$_btnCloseImg);
    this.$_btnSure = button(this.$_btnSureBgImg, this.$_btnSureLabelImg, this.$_btnSureTxt);
    this.$_btnYes = button(this.$_btnYesBgImg, this.$_btnYesLabelImg, this.$_btnYesTxt);
    this.$_btnNo = button(this.$_btnNoBgImg, this.$_btnNoLabelImg, this.$_btnNoTxt);
    this.$_btnCheck = button(this.$_btnCheckImg);
    this.$_btnCheck.f_exClickDisplay = this.$_checkTxt;

    this.$_contentText = $_component.f_createText(0, TEXT_Y, TEXT_WIDTH, 0, Color_T.$_TEXT_COL1);
    this.$_contentText.f_verticalAlign = 'top';
    this.$_contentText.f_lineSpacing = 8;
    this.$_scrollerGroup.addChild(this.$_contentText.f_layers[0]);
    this.f_updateCheck();
  }

  override f_addEvent(): void {
    super.f_addEvent();
    this.f_addResize(this.f_resize);
  }
  /**
   * Blocks taps on everything behind the dialog, even before the dark backdrop has loaded. Otherwise the player could
   * open the same dialog twice.
   */
  protected override hitOwn(): boolean {
    return true;
  }

  f_show(
    msg: string,
    thisObject: unknown,
    onConfirm: Answer | null,
    onCancel: Answer | null,
    flags: number | null,
    align: number = AlignType_T.$_MIDDLE,
    backdropCloses = true,
    ...extra: unknown[]
  ): void {
    this.msg = msg;
    this.$_funThisObj = thisObject;
    this.$_confirmFun = onConfirm;
    this.$_cancelFun = onCancel;
    this.$_flag = flags;
    this.$_alignType = align;
    this.$_modelClickHide = backdropCloses;
    this.$_confirmParam = extra;
    this.$_checkNormalPos = true;
    this.$_scroller.stopAnimation();
    this.$_scrollerGroup.scrollV = 0;
    this.f_invalidate(InvalidationType_T.$_DATA);
    this.f_repaint();
  }

  // Drawing

  override f_draw(): void {
    super.f_draw();
    if (this.f_isInvalid(InvalidationType_T.$_DATA)) this.f_drawData();
    if (this.f_isInvalid(InvalidationType_T.$_SIZE)) this.f_resize();
  }

  f_drawData(): void {
    const { $_contentText, $_btnClose, $_btnYes, $_btnNo, $_btnSure, $_btnCheck } = this;
    if (!$_contentText || !$_btnClose || !$_btnYes || !$_btnNo || !$_btnSure || !$_btnCheck) return;
    $_contentText.f_htmlText = this.msg;
    $_contentText.f_align = textAlign(this.$_alignType);

    $_btnClose.f_visible = this.has(AlertPanel.$_CLOSE);
    $_btnCheck.f_visible = this.has(AlertPanel.$_CHECK);
    this.$_checkTxt.visible = this.has(AlertPanel.$_CHECK);
    this.drawButton($_btnYes, AlertPanel.YES, YES_BACK, this.$_yesBtnLabelSource, this.$_yesBtnLabelIsImg, OK_LABEL);
    this.drawButton($_btnNo, AlertPanel.NO, NO_BACK, this.$_noBtnLabelSource, this.$_noBtnLabelIsImg, CANCEL_LABEL);
    this.drawButton(
      $_btnSure,
      AlertPanel.$_SUER,
      YES_BACK,
      this.$_sureBtnLabelSource,
      this.$_sureBtnLabelIsImg,
      OK_LABEL,
    );
    drawLabel(this.$_titleImg, this.$_titleTxt, this.$_titleSource, this.$_titleIsImg, TITLE_LABEL);
    if (this.$_checkNormalPos) this.placeCheck();
    this.f_setSize(TEXT_WIDTH, $_contentText.f_textHeight);
  }
  private has(flag: number): boolean {
    return ((this.$_flag ?? 0) & flag) === flag;
  }
  private drawButton(
    button: EUIButton,
    flag: number,
    backSource: string,
    label: string,
    isImage: boolean,
    defaultImage: string,
  ): void {
    button.f_visible = this.has(flag);
    if (!this.has(flag)) return;
    const [back, image, text] = button.f_displayList as [Image, Image, Label];
    back.source = backSource;
    drawLabel(image, text, label, isImage, defaultImage);
  }

  /** Sets the size of the message. */
  f_setSize(width: number, height: number): void {
    this.$_contentText?.f_setSize(width, height);
    this.$_scrollerGroup.width = width;
    this.$_scrollerGroup.height = height;
    this.f_resize();
  }

  f_resize(): void {
    const { $_stage } = Manager_T;
    const height = this.$_contentText?.f_textHeight ?? 0;
    const visibleHeight = height > MAX_HEIGHT ? MAX_HEIGHT : height + TEXT_Y;
    this.$_scroller.height = visibleHeight;
    this.$_mainGroup.height =
      visibleHeight + this.$_scroller.y + (visibleHeight > SHORT_HEIGHT ? FOOT_OF_LONG_MESSAGE : FOOT_OF_SHORT_MESSAGE);
    this.$_modal?.f_setSize($_stage.width, $_stage.height);
    $_stage.f_layoutCenter(this.$_mainGroup);
    $_stage.f_updateScale(this.$_mainGroup);
  }

  // Answers

  f_onBtnClick(_event: TouchEvent, button: EUIButton): void {
    if (button === this.$_btnCheck) {
      this.$_isCheck = !this.$_isCheck;
      this.f_updateCheck();
      return;
    }
    if (button === this.$_btnClose) this.f_dispose();
    else this.answer(button === this.$_btnNo ? this.$_cancelFun : this.$_confirmFun);
  }
  /** Called on a tap beside the dialog. If there is a check box, the tap counts as a tap on the no button. */
  f_onModelClick(): void {
    if (!this.$_modelClickHide) return;
    if (this.has(AlertPanel.$_CHECK)) this.answer(this.$_cancelFun, true);
    else this.f_dispose();
  }
  private answer(fun: Answer | null, ...outside: [outside?: true]): void {
    const { useId } = this;
    try {
      fun?.call(this.$_funThisObj, this.$_isCheck, this.$_confirmParam, ...outside);
    } finally {
      // The callback may have closed the dialog and opened the next one, which reuses this object.
      if (this.useId === useId) this.f_dispose();
    }
  }
  f_updateCheck(): void {
    this.$_btnCheckImg.source = checkBoxPicture(this.$_isCheck);
  }

  // Labels

  f_setTitleLabel(source: string, isImage: boolean): void {
    this.$_titleSource = source;
    this.$_titleIsImg = isImage;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_setNoBtnLabel(source: string, isImage: boolean): void {
    this.$_noBtnLabelSource = source;
    this.$_noBtnLabelIsImg = isImage;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_setYesBtnLabel(source: string, isImage: boolean): void {
    this.$_yesBtnLabelSource = source;
    this.$_yesBtnLabelIsImg = isImage;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  f_setSureBtnLabel(source: string, isImage: boolean): void {
    this.$_sureBtnLabelSource = source;
    this.$_sureBtnLabelIsImg = isImage;
    this.f_invalidate(InvalidationType_T.$_DATA);
  }

  /** Moves the check box and changes its text. Both positions are distances from the right edge. */
  f_setCheckPoint(
    pictureRight?: number,
    labelRight?: number,
    text?: string | null,
    labelWidth?: number,
    labelAlign?: TextAlign,
  ): void {
    this.$_checkNormalPos = false;
    this.placeCheck(pictureRight, labelRight, text, labelWidth, labelAlign);
    this.f_invalidate(InvalidationType_T.$_DATA);
  }
  /** Centres the check box and lets it offer not to ask again until the player logs out. */
  offerNotToAskAgain(): void {
    this.f_setCheckPoint(365, 200, Manager_T.$_lang.f_getContent('commonIV134'), 164, 'center');
  }
  private placeCheck(
    pictureRight = 174,
    labelRight = 41,
    text: string | null = null,
    labelWidth = 132,
    labelAlign: TextAlign = 'center',
  ): void {
    this.$_btnCheckImg.right = pictureRight;
    this.$_checkTxt.right = labelRight;
    this.$_checkTxt.text = text ?? Manager_T.$_lang.f_getContent('commonIV119');
    this.$_checkTxt.width = labelWidth;
    this.$_checkTxt.textAlign = labelAlign;
  }

  /** Disables the yes button for some seconds and shows the countdown on it. Then the button shows `label`. */
  f_setTimeoutBtn(seconds: number, label: string, labelIsImage: boolean): void {
    const yes = this.$_btnYes;
    if (!yes) return;
    const isOver = seconds <= 0;
    yes.f_touchEnabled = isOver;
    if (isOver) {
      this.f_setYesBtnLabel(label, labelIsImage);
      this.$_btnYesBgImg.filters = null;
      Manager_T.$_render.f_remove(this.countDown, this);
    } else {
      this.f_setYesBtnLabel(`${seconds}S`, false);
      FilterUtil_T.f_setGrayFilter(this.$_btnYesBgImg);
      Manager_T.$_render.f_add(this.countDown, this, 1000, 1, null, true, seconds - 1, label, labelIsImage);
    }
  }
  private countDown(_elapsed: number, ...args: Parameters<AlertPanel['f_setTimeoutBtn']>): void {
    this.f_setTimeoutBtn(...args);
  }

  // Closing

  /** `fun` is called when the dialog has left the screen, however it was closed. */
  f_setRemoveFromStageCb(fun: () => unknown, thisObject: unknown): void {
    this.$_onCloseFun = fun;
    this.$_onCloseFunThis = thisObject;
  }
  override f_onRemoveFromStage(): void {
    super.f_onRemoveFromStage();
    this.$_onCloseFun?.call(this.$_onCloseFunThis);
  }

  override f_dispose(): void {
    // If the pool is full, `f_push` below calls this method a second time. Then only release the parts.
    if (!this.useId) {
      this.f_clear();
      return;
    }
    this.useId = 0;
    setOpened(false);
    this.clearCurrent();
    super.f_dispose();
    Manager_T.$_pool.f_push(this);
  }
  protected override releaseSkin(): void {}
  private clearCurrent(): void {
    if (AlertPanel.$_alert === this) AlertPanel.$_alert = null;
  }

  f_reuse(): void {
    // Closing the dialog schedules `f_checkDispose0`, which reports parts that have not been released. Cancel this
    // check if it has not run yet, because the reopened dialog has parts again.
    Manager_T.$_render.f_remove(this.f_checkDispose0, this);
    this.f_start();
  }
  f_unuse(): void {
    this.f_clear();
    this.clearCurrent();
  }
  f_clear(): void {
    Manager_T.$_render.f_remove(this.countDown, this);
    this.$_btnYesBgImg.filters = null;
    const { $_btnClose, $_btnSure, $_btnYes, $_btnNo, $_btnCheck, $_contentText, $_modal } = this;
    ObjectUtil_T.f_disposeList($_btnClose, $_btnSure, $_btnYes, $_btnNo, $_btnCheck, $_contentText, $_modal);
    this.$_btnClose = null;
    this.$_btnSure = null;
    this.$_btnYes = null;
    this.$_btnNo = null;
    this.$_btnCheck = null;
    this.$_contentText = null;
    this.$_modal = null;
    if (onScreen.delete(this)) stage.input.screenChanged(this.openedAt);
    this.$_funThisObj = null;
    this.$_confirmFun = null;
    this.$_cancelFun = null;
    this.$_confirmParam = [];
    this.$_onCloseFun = null;
    this.$_onCloseFunThis = null;
  }
}

function textAlign(code: number): TextAlign {
  if (code === AlignType_T.$_LEFT) return 'left';
  return code === AlignType_T.$_MIDDLE ? 'center' : 'right';
}

/** Shows a label as an image or as text. */
function drawLabel(image: Image, text: Label, label: string, isImage: boolean, defaultImage: string): void {
  image.visible = isImage;
  text.visible = !isImage;
  if (isImage) image.source = label || defaultImage;
  else text.html = label;
}

/** Tells the model of the endless trial that a dialog has opened or closed. The client does not use this value. */
function setOpened(v: boolean): void {
  const trial = models.find('f_getNShilianModel');
  if (trial) trial.$_alertPanelOpened = v;
}
