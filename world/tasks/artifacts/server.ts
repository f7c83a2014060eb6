import { AimTaskGodData } from '../../../src/tasks/artifacts/AimTaskGodData';
import { AimTaskGodActiveCMD, AimTaskGodInfoCMD, AimTaskGodPinCMD } from '../../../src/tasks/artifacts/messages';
import { Refusal } from '../../core/errorCodes';
import { spend } from '../../core/values';
import { sendStrength } from '../../hero/lineup/strength';
import type { Feature } from '../../server/GameServer';
import type { Role } from '../../server/World';
import { artifacts, ORDINARY, PARTS_PER_ARTIFACT, partOf } from './parts';
import type { ArtifactProgress } from './strength';
import { artifactRows, steps } from './tables';

/** The client sends this position to awaken an artifact, otherwise the number of the slot to fill. */
const AWAKEN = 0;
const SLOTS = Array.from({ length: PARTS_PER_ARTIFACT }, (_, i) => i + 1);

export const artifactServer: Feature = (server) => {
  const { answer, rolePart, onEnter, onGrowTo, push } = server;
  rolePart('artifacts', () => ({}));
  const artifactOf = (role: Role, id: number): ArtifactProgress => {
    role.artifacts[id] ??= { slots: [], isAwake: false, steps: 0 };
    return role.artifacts[id];
  };
  const sendState = (role: Role) => {
    const $_infos = Object.entries(role.artifacts).map(([id, { slots, isAwake, steps }]) => {
      const [$_activeProgress1, $_activeProgress2, $_activeProgress3] = SLOTS.map((slot) => slots.includes(slot));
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
    const awake = ORDINARY.filter((artifact) => artifact.level <= level);
    role.artifacts = Object.fromEntries(
      awake.map(({ id }, i) => [id, { slots: [...SLOTS], isAwake: true, steps: Math.min(30, 8 * (awake.length - i)) }]),
    );
  });

  answer(AimTaskGodActiveCMD, (role, { id, $_position }) => {
    const refuse = (refusal: number) => ({ id, $_position, $_result: refusal });
    if (!artifactRows.find(id)) return refuse(Refusal.ITEMS);
    const progress = artifactOf(role, id);
    if (progress.isAwake || progress.slots.includes($_position)) return refuse(Refusal.CLAIMED);
    if ($_position === AWAKEN) {
      if (progress.slots.length < SLOTS.length) return refuse(Refusal.ITEMS);
      progress.isAwake = true;
    } else {
      if (!SLOTS.includes($_position) || !spend(server, role, `item,${partOf(id, $_position)},1`))
        return refuse(Refusal.ITEMS);
      progress.slots.push($_position);
    }
    strengthen(role);
    return { id, $_position, $_result: 0 };
  });
  answer(AimTaskGodPinCMD, (role, { id }) => {
    const progress = role.artifacts[id];
    const next = steps.rows.find((step) => step.id === id && step.$_count === (progress?.steps ?? 0) + 1);
    if (!progress?.isAwake || !next) return { id, $_result: Refusal.CLAIMED };
    if (!spend(server, role, next.$_cost)) return { id, $_result: Refusal.ITEMS };
    progress.steps++;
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
