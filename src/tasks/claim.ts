import { StampedButton } from '../core/ui/StampedButton';
import { custom, Image, image, type PartBuilder, type SkinData, skin } from '../engine';
import { Pic } from '../framework/ui/widgets/looks/Pic';

/** "ready": the reward can be claimed. "open": the player has not reached its goal yet. */
export type ClaimState = 'ready' | 'open' | 'claimed';

const ORDER: readonly ClaimState[] = ['ready', 'open', 'claimed'];

/** Sorts rows: claimable rewards first, claimed ones last, otherwise in the given order. */
export function sortByClaimState<T>(rows: readonly T[], stateOf: (row: T) => ClaimState): T[] {
  const rank = (row: T) => ORDER.indexOf(stateOf(row));
  return [...rows].sort((a, b) => rank(a) - rank(b));
}

const ClaimSkin = skin(
  { width: 146, height: 50 },
  {
    _back: image('', { width: 146, height: 50 }),
    _label: image('', { x: 18, y: 7, width: 110, height: 36 }),
    _claimed: image(Pic.CLAIMED, { x: 14, y: -12 }),
  },
);

/**
 * The button beside a reward. In state "ready" it glows and says "claim". In state "open" it says "go" if `canGo` is
 * true, otherwise it is grey. In state "claimed", a stamp replaces the button.
 *
 * In the skin:
 *
 *   $_claim: claim({ x: 474, y: 54 }),
 *
 * To write other words on it, set `readyLabel: 'label_btn_canjia_png'` and add `words: { canjia: '参加' }` to the
 * `index.ts` of the feature in `world/`.
 *
 * To use other pictures or positions, pass the background, the label and the stamp, in this order:
 *
 *   $_claim: claim({ x: 474, y: 54 }, {
 *     $_btnBack: image(''), $_btnLabel: image('', { x: 18, y: 7 }), $_yilingqu: image('comN1_tag_yilingqu_png'),
 *   }),
 *
 * In the view, which sets the state and decides what a tap does:
 *
 *   this.$_claim.canGo = !!row.$_link;
 *   this.$_claim.state = isClaimed ? 'claimed' : count >= row.$_count ? 'ready' : 'open';
 *   this.button(() => (this.$_claim.state === 'ready' ? this.claim() : this.go()), this.$_claim);
 */
export class Claim extends StampedButton {
  #state: ClaimState = 'open';
  #canGo = false;
  #readyLabel = 'label_btn_lingqu_png';
  #openLabel = '';

  get state(): ClaimState {
    return this.#state;
  }
  set state(v: ClaimState) {
    this.#state = v;
    this.dataChanged();
  }
  /** True if a tap in state "open" leads to the screen where the player can reach the goal. */
  get canGo(): boolean {
    return this.#canGo;
  }
  set canGo(v: boolean) {
    this.#canGo = v;
    this.dataChanged();
  }
  /** Picture of the label in state "ready". */
  get readyLabel(): string {
    return this.#readyLabel;
  }
  set readyLabel(v: string) {
    this.#readyLabel = v;
    this.dataChanged();
  }
  /** Picture of the label in state "open". By default it says "go" if `canGo` is true, otherwise it is `readyLabel`. */
  get openLabel(): string {
    return this.#openLabel || (this.#canGo ? 'label_btn_qianwang_png' : this.#readyLabel);
  }
  set openLabel(v: string) {
    this.#openLabel = v;
    this.dataChanged();
  }

  protected get defaultSkin(): SkinData {
    return ClaimSkin;
  }
  protected override dataChanged(): void {
    this.enabled = this.#state === 'ready' || (this.#state === 'open' && this.#canGo);
    super.dataChanged();
  }
  protected show(): void {
    const isReady = this.#state === 'ready';
    this.setState({ isHighlighted: isReady, isStamped: this.#state === 'claimed' });
    const [back, label] = this.pieces(Image);
    back.source = `comN1_btn2_${isReady ? 2 : this.#canGo ? 1 : 3}_png`;
    label.source = isReady ? this.#readyLabel : this.openLabel;
  }
}

export const claim: PartBuilder<Claim> = (set, parts) => custom(Claim, set, parts);
