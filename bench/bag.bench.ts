import { models } from '../src/core/registry/models';
import { ViewId } from '../src/core/ViewId';
import { clock, measureImage, network, stage } from '../src/engine';
import { Manager_T } from '../src/framework/Manager_T';
import { BagConst } from '../src/items/bag/BagConst';
import { BagView } from '../src/items/bag/views/BagView';
import { ItemsConst } from '../src/items/stores/ItemsConst';
import { startClient } from '../src/startClient';
import { serveFakeResources } from '../src/testing/fakeResources';
import { allGoods } from '../world/content/goods';
import { isSingle, kindOf } from '../world/items/stores/kinds';
import { GameServer } from '../world/server/GameServer';
import { MemorySocket } from '../world/server/MemorySocket';
import { ratio } from './ratio';

// Compares scrolling a bag of 3,000 stacks with one of 100, in the complete client.

const FRAME = 33;
const ACCOUNT = 'bench';
const SERVER = 10001;
let now = 0;
clock.now = () => now;
function frames(count: number): void {
  for (let i = 0; i < count; i++) {
    now += FRAME;
    clock.tick();
  }
}
/** Runs frames until the condition is true. Network responses arrive between the frames. */
async function until(test: () => boolean): Promise<void> {
  for (let i = 0; !test(); i++) {
    if (i > 20_000) throw new Error('The client has not reached the expected state after 20,000 frames');
    await new Promise((done) => setTimeout(done));
    frames(1);
  }
}

const server = new GameServer({ seed: 1 });
network.answer = serveFakeResources('http://world/', server);
network.decodeImage = measureImage;
network.openSocket = () => new MemorySocket(server);
server.newRole(ACCOUNT, SERVER, '测试').values.f_level = 60;
console.log = (
  (log) => (line: string) =>
    /^[✓✗]/.test(line) && log(line)
)(console.log);
const main = startClient({ root: 'http://world/' });
await until(() => !main.$_preloadPanel);
const login = models.f_getLogin();
Object.assign(login, { $_clientName: ACCOUNT, $_serverId: SERVER });
Manager_T.$_socket.f_connect('world', 1);
await until(() => login.$_isLogin);
frames(60);

const items = models.f_getItems();
const common = allGoods().filter(({ id }) => !isSingle(id) && kindOf(id).group === ItemsConst.$_GROUP_COMMON);
/** Creates the item stores of a player with this number of stacks. */
function holding(stacks: number): object {
  items.f_init();
  const $_items = Array.from({ length: stacks }, (_, i) => ({
    ...{
      id: i + 1,
      pos: 0,
      f_base_id: common[i % common.length].id,
      $_quantity: 1 + (i % 100),
      f_infoDict: [],
      $_time: 0,
    },
  }));
  items.f_queryItemsList({ $_type: ItemsConst.$_BAG, $_total: stacks, $_items });
  frames(20);
  return Reflect.get(items, '$_storageDict');
}
const stores = [holding(100), holding(3000)] as const;
const show = (store: object) => {
  Reflect.set(items, '$_storageDict', store);
  Manager_T.$_view.f_show(ViewId.BAG, [BagConst.$_TAB_ITEMS]);
  frames(2);
};

const opened = (store: object) => () => {
  show(store);
  Manager_T.$_view.f_hide(ViewId.BAG);
  frames(1);
};
ratio('opening a bag of 3,000 stacks against one of 100', opened(stores[1]), opened(stores[0]), 1.2);

/** Returns a function that scrolls the bag by one step, up and down between its ends, and runs a frame. */
function scrolled(store: object): () => void {
  Reflect.set(items, '$_storageDict', store);
  const view = new BagView();
  stage.addChild(view);
  view.f_setData(BagConst.$_TAB_ITEMS);
  frames(2);
  const { viewport, height } = view.$_scroller;
  const end = viewport.contentHeight - height;
  let way = 50;
  return () => {
    if (viewport.scrollV + way < 0 || viewport.scrollV + way > end) way = -way;
    viewport.scrollV += way;
    frames(1);
  };
}
ratio('a scrolled frame of it', scrolled(stores[1]), scrolled(stores[0]), 1.2);
process.exit();
