import { mkdtempSync, rmSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, inject, vi } from 'vitest';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { type Client, folderClient, openSite } from '../world/site';
import { type GamePage, openPage } from './harness';

/** Timeout in milliseconds, long enough for a busy machine. */
const TIMEOUT = 120_000;

/** Simulates a player with a browser and a game server. */
export class Player {
  game!: GameServer;
  page!: GamePage;
  private server!: Server;
  private taps: { x: number; y: number; time: number }[] = [];

  private constructor(
    private readonly folder: string,
    private readonly client: Client,
    private readonly resources: Resources,
  ) {}
  /** Starts a server without roles and opens the client in a browser. */
  static async begin(): Promise<Player> {
    const folder = mkdtempSync(join(tmpdir(), 'player-'));
    const player = new Player(folder, folderClient(inject('client')), new Resources());
    await player.open();
    player.page = await openPage(player.address);
    return player;
  }
  /** Adds another player with a browser of his own to the same server. Call `end` on the first player only. */
  async another(): Promise<Player> {
    const other = new Player(this.folder, this.client, this.resources);
    Object.assign(other, { game: this.game, server: this.server, page: await openPage(this.address) });
    return other;
  }
  async end(): Promise<void> {
    await this.close();
    rmSync(this.folder, { recursive: true });
  }

  // Tests can stop and restart the server with these functions

  async open(port = 0): Promise<void> {
    const { client, resources } = this;
    this.game = new GameServer({ file: join(this.folder, 'roles.json') });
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
  /** Names of the roles that are currently in the game. */
  get playing(): string[] {
    return [...this.game.sessions].flatMap(({ role }) => role?.name ?? []);
  }

  // Touching and reading

  /** Waits until a part of a skin can be touched. Returns its position on the page. */
  async reach(name: string, index = 0): Promise<{ x: number; y: number }> {
    const place = () => this.page.run(([n, i]) => gameDriver.touchPosition(n, i), [name, index] as const);
    return vi.waitFor(place, TIMEOUT);
  }
  async tap(name: string, index?: number): Promise<void> {
    await this.reach(name, index);
    await this.page.run(() => gameDriver.waitUntilDrawn());
    const { x, y } = await this.reach(name, index);
    // Wait if the last tap near this point was too recent, because both would count as a double tap.
    const near = this.taps.findLast((t) => Math.hypot(x - t.x, y - t.y) < 50);
    if (near) await new Promise((done) => setTimeout(done, near.time + 350 - Date.now()));
    await this.page.tap(x, y);
    this.taps.push({ x, y, time: Date.now() });
  }
  /** Returns the text of a part. */
  async read(name: string): Promise<string | undefined> {
    return this.page.run((n) => gameDriver.textOf(n), name);
  }
  /** Waits until an expectation is met. */
  async until(expectation: () => void): Promise<void> {
    await vi.waitFor(expectation, TIMEOUT);
  }
}
