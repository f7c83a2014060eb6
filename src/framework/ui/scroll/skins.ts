/*
 * Defines skins for views that scroll a list: a plain horizontal one, a plain vertical one, and a
 * strip of items between two arrows.
 */
import { group, image, skin } from '../../../engine';
import { listTT, scrollerTT } from './scrollerTT';

/** The view gives the list its size. */
export const BaseHScrollerListSkin = skin(
  {},
  {
    $_scroller: scrollerTT(
      { scrollPolicyH: 'on', scrollPolicyV: 'off' },
      { $_itemList: listTT({ layout: 'horizontal' }) },
    ),
  },
);
export const BaseVScrollerListSkin = skin({}, { $_scroller: scrollerTT({}, { $_itemList: listTT({}) }) });

const arrow = { width: 44, height: 41, verticalCenter: 0 };

/**
 * The arrows fill the 44 pixels left free on each side of the scroller: 44 + 632 + 44 = 720. The
 * left arrow is the same picture, mirrored.
 */
export const EUIItemListSkin = skin(
  { width: 720, height: 148 },
  {
    // Wide enough for the flattest screens, on which the panel shrinks.
    $__commLayer: group({}, { _back: image('comN2_bg01_png', { x: -80, width: 880, height: 148 }) }),
    $__scroller: scrollerTT({ x: 44, width: 632, height: 148, scrollPolicyH: 'on', scrollPolicyV: 'off' }),
    $__arrowL: image('comN1_jiantou_png', { left: 0, scaleX: -1, ...arrow }),
    $__arrowR: image('comN1_jiantou_png', { right: 0, ...arrow }),
  },
);
