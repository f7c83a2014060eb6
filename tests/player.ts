import { mkdtempSync, rmSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, vi } from 'vitest';
import { buildClient } from '../tools/build';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { type Client, folderClient, openSite } from '../world/site';
import { type GamePage, openPage } from './harness';

const PATIENCE = 60_000;

/** All players have the same client, and pictures once drawn. */
const folder = mkdtempSync(join(tmpdir(), 'player-'));
process.on('exit', () => rmSync(folder, { recursive: true, force: true }));
let built: Promise<readonly [Client, Resources]> | undefined;
async function build(): Promise<readonly [Client, Resources]> {
  const path = join(folder, 'client');
  const [resources] = await Promise.all([Resources.open(join(folder, 'art')), buildClient(path, 'tests/client.ts')]);
  return [folderClient(path), resources];
}

/** Somebody who plays in a browser, and the world in which he does. */
export class Player {
  game!: GameServer;
  page!: GamePage;
  private server!: Server;

  private readonly file = join(folder, `${Date.now()}.json`);

  private constructor(
    private readonly client: Client,
    private readonly resources: Resources,
  ) {}
  /** Opens the client, with the hand of `client.ts`, on a server that has no roles yet. */
  static async begin(): Promise<Player> {
    built ??= build();
    const player = new Player(...(await built));
    await player.open();
    player.page = await openPage(player.address);
    return player;
  }

  // The server, which may stop and start again

  async open(port = 0): Promise<void> {
    const { client, resources } = this;
    this.game = new GameServer({ file: this.file });
    this.server = await openSite({ client, resources, game: this.game }, port);
  }
  async close(): Promise<void> {
    expect(this.game.faults).toEqual([]);
    this.game.close();
    this.server.closeAllConnections();
    await new Promise((done) => this.server.close(done));
  }
  get port(): number {
    return (this.server.address() as AddressInfo).port;
  }
  get address(): string {
    return `http://127.0.0.1:${this.port}/`;
  }
  /** The roles that are in the game now. */
  get playing(): string[] {
    return [...this.game.sessions].flatMap(({ role }) => role?.name ?? []);
  }

  // What he touches and reads

  /** Waits until a finger can reach it. */
  async reach(name: string, index = 0): Promise<{ x: number; y: number }> {
    const place = () => this.page.run(([n, i]) => gameHand.place(n, i), [name, index] as const);
    return vi.waitFor(place, PATIENCE);
  }
  async tap(name: string, index?: number): Promise<void> {
    const { x, y } = await this.reach(name, index);
    await this.page.tap(x, y);
  }
  async read(name: string): Promise<string | undefined> {
    return this.page.run((n) => gameHand.text(n), name);
  }
  /** Until something is as the test expects it. */
  async until(expectation: () => void): Promise<void> {
    await vi.waitFor(expectation, PATIENCE);
  }
}
