import { Component, Image, stage, Tween } from '../src/engine';
import { setUpBasics } from '../src/framework/fixture';
import { Manager_T } from '../src/framework/Manager_T';
import { RedPacketRainEff } from '../src/guild/redpackets/RedPacketRainEff';
import { ratio } from './ratio';

// Measures the start of a new row of falling icons. It happens during the animation, where a late frame would be
// visible.

const ICONS = 10;

setUpBasics();
Manager_T.$_log.$_isRelease = true;
Object.assign(Manager_T, { $_stage: stage, $_layer: { f_addUI: () => {} } });

ratio(
  'a new row of falling icons',
  () => {
    const effect = new RedPacketRainEff();
    effect.f_initBaseInfo(ICONS);
    effect.f_begin();
    effect.f_end();
  },
  () => {
    const icons = Array.from({ length: ICONS }, () => {
      const icon = new Component();
      icon.addChild(new Image()).source = 'ljhl_jinbi_png';
      Tween.get(icon).to({ y: stage.height, rotation: 50 * Math.random() }, 2000);
      return icon;
    });
    for (const icon of icons) Tween.removeTweens(icon);
  },
  6,
);
