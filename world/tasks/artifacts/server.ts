import { AimTaskGodData } from '../../../src/tasks/artifacts/AimTaskGodData';
import { AimTaskGodActiveCMD, AimTaskGodInfoCMD, AimTaskGodPinCMD } from '../../../src/tasks/artifacts/messages';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import { sendStrength } from '../../hero/lineup/strength';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { artifacts, PARTS_PER_ARTIFACT, partOf } from './parts';
import type { ArtifactProgress } from './strength';
import { steps } from './tables';

const WAKE = 0;
const ALL = Array.from({ length: PARTS_PER_ARTIFACT }, (_, i) => i + 1);

export const artifactServer: Feature = (server) => {
  const { answer, rolePart, onEnter, onGrowTo, push } = server;
  rolePart('artifacts', () => ({}));
  const of = (role: Role, id: number): ArtifactProgress => {
    role.artifacts[id] ??= { slots: [], isAwake: false, steps: 0 };
    return role.artifacts[id];
  };
  const sendState = (role: Role) => {
    const $_infos = Object.entries(role.artifacts).map(([id, { slots, isAwake, steps }]) => {
      const [$_activeProgress1, $_activeProgress2, $_activeProgress3] = ALL.map((slot) => slots.includes(slot));
      const filled = { $_activeProgress1, $_activeProgress2, $_activeProgress3 };
      return new AimTaskGodData({ id: Number(id), $_activeProgressAll: isAwake, ...filled, $_pinCount: steps });
    });
    push(AimTaskGodInfoCMD, { $_infos }, role);
  };
  const strengthen = (role: Role) => {
    sendStrength(server, role);
    sendState(role);
  };

  onEnter(sendState);
  onGrowTo((role, level) => {
    const awake = artifacts.filter((one) => one.id < 1000 && one.level <= level);
    role.artifacts = Object.fromEntries(
      awake.map(({ id }, i) => [id, { slots: [...ALL], isAwake: true, steps: Math.min(30, 8 * (awake.length - i)) }]),
    );
  });

  answer(AimTaskGodActiveCMD, (role, { id, $_position }) => {
    const refuse = ($_result: number) => ({ id, $_position, $_result });
    if (!artifacts.some((one) => one.id === id)) return refuse(Refusal.ITEMS);
    const mine = of(role, id);
    if (mine.isAwake || mine.slots.includes($_position)) return refuse(Refusal.CLAIMED);
    if ($_position === WAKE) {
      if (mine.slots.length < ALL.length) return refuse(Refusal.ITEMS);
      mine.isAwake = true;
    } else {
      if (!ALL.includes($_position) || !spend(server, role, `item,${partOf(id, $_position)},1`))
        return refuse(Refusal.ITEMS);
      mine.slots.push($_position);
    }
    strengthen(role);
    return { id, $_position, $_result: 0 };
  });
  answer(AimTaskGodPinCMD, (role, { id }) => {
    const mine = role.artifacts[id];
    const next = steps.rows.find((step) => step.id === id && step.$_count === (mine?.steps ?? 0) + 1);
    if (!mine?.isAwake || !next) return { id, $_result: Refusal.CLAIMED };
    if (!spend(server, role, next.$_cost)) return { id, $_result: Refusal.ITEMS };
    mine.steps++;
    strengthen(role);
    return { id, $_result: 0 };
  });

  server.onCollect('improve', ({ ask, repeat }) => {
    for (const { id } of artifacts) {
      for (const $_position of [1, 2, 3, 0]) ask(AimTaskGodActiveCMD, { id, $_position });
      repeat(AimTaskGodPinCMD, { id });
    }
  });
};
