import { mkdtempSync, rmSync } from 'node:fs';
import type { Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { buildClient } from '../tools/build';
import { Resources } from '../world/resources';
import { GameServer } from '../world/server/GameServer';
import { type Client, folderClient, openSite } from '../world/site';
import { type GamePage, openPage } from './harness';

const PATIENCE = 60_000;

let folder: string;
let client: Client;
let resources: Resources;
let game: GameServer;
let server: Server;
let page: GamePage;

beforeAll(async () => {
  folder = mkdtempSync(join(tmpdir(), 'journey-'));
  await buildClient(join(folder, 'client'), 'tests/client.ts');
  client = folderClient(join(folder, 'client'));
  resources = await Resources.open(join(folder, 'art'));
  await open();
  page = await openPage(address());
});
afterAll(async () => {
  await close();
  rmSync(folder, { recursive: true });
});

async function open(port = 0): Promise<void> {
  game = new GameServer({ file: join(folder, 'roles.json') });
  server = await openSite({ client, resources, game }, port);
}
async function close(): Promise<void> {
  expect(game.faults).toEqual([]);
  game.close();
  server.closeAllConnections();
  await new Promise((done) => server.close(done));
}
const address = () => `http://127.0.0.1:${(server.address() as AddressInfo).port}/`;

/** Where a finger can reach it now. */
const place = (name: string, index = 0) => page.run(([n, i]) => gameHand.place(n, i), [name, index] as const);
const text = (name: string) => page.run((n) => gameHand.text(n), name);
const reach = (name: string, index?: number) => vi.waitFor(() => place(name, index), PATIENCE);
async function tap(name: string, index?: number): Promise<void> {
  const { x, y } = await reach(name, index);
  await page.tap(x, y);
}
/** Lets figures make their entrance, and the last pictures arrive, before a screen is taken. */
const comesIn = () => new Promise((done) => setTimeout(done, 1000));
/** The roles that are in the game now. */
const playing = () => [...game.sessions].flatMap(({ role }) => role?.name ?? []);

test('a new player makes a role and keeps it through losses of the line', async () => {
  await reach('$_closeNoticeBtn');
  await page.shot('journey-1-notice');
  await tap('$_closeNoticeBtn');
  await reach('$_btnEnter');
  await comesIn();
  await page.shot('journey-2-login');
  await tap('$_btnEnter');

  await tap('$_icon1');
  await tap('$_dice');
  await comesIn();
  await page.shot('journey-3-role');
  const name = (await text('$_input')) as string;
  await tap('$_btnStart');

  // The first fight begins by itself.
  const plays = () => vi.waitFor(() => expect(playing()).toEqual([name]), PATIENCE);
  await plays();
  await comesIn();
  await page.shot('journey-4-game');
  expect(game.world.roles).toMatchObject([{ name, values: { $_career: 1 } }]);

  // The files that the fight asks for come from the same server.
  page.allow(/socket (?:close|error) \.\.\.|ERR_CONNECTION_REFUSED|加载失败|Sound Error/);
  game.drop();
  await plays();
  const { port } = server.address() as AddressInfo;
  await close();
  await new Promise((done) => setTimeout(done, 4000));
  await page.shot('journey-5-lost');
  await open(port);
  await plays();
});

test('a returning player comes straight in', async () => {
  const [{ name }] = game.world.roles;
  await page.goto(address());
  await tap('$_closeNoticeBtn');
  await tap('$_btnEnter');
  await vi.waitFor(() => expect([playing(), game.world.roles.length]).toEqual([[name], 1]), PATIENCE);
  await comesIn();
  await page.shot('journey-6-again');
});
