import { ByteArrayExtend_T } from '../src/framework/ByteArrayExtend_T';
import { i8, i16, i32, i64, list, row, rows, text } from '../src/framework/layout';
import { message } from '../src/core/net/message';
class Item extends row({ $_id: i64, $_base: i32, $_pos: i16, $_count: i32 }) {}
class ItemsCMD extends message(1, { answer: { $_store: i8, $_items: list(rows(Item)) } }) {}
class Other extends row({ $_id: i64, $_basea: i32, $_posa: i16, $_name: text }) {}
const b = new ByteArrayExtend_T(); const item = new Item({ $_id: 2 ** 33 + 5, $_base: 4000, $_pos: 3, $_count: 9 });
ItemsCMD.answer.write(b, { $_store: 1, $_items: [item, item] });
new Other().f_write(b); 
export let last: unknown; const N=3e5;
function bench(n: string,f: ()=>unknown){ let best=1e9; for(let k=0;k<25;k++){const t=performance.now(); for(let i=0;i<N;i++) last=f(); best=Math.min(best,performance.now()-t);} console.log(n.padEnd(30),(best*1e6/N).toFixed(0),'ns'); }
for (let i=0;i<1e5;i++) { b.position = 33+0; }
const one = new Item();
for (let r=0;r<2;r++){
bench('whole answer',()=>{ b.position=0; return ItemsCMD.answer.read(b); });
bench('new Item',()=>new Item());
bench('parse Item',()=>{ b.position=3; one.f_parse(b); });
bench('read i32 direct x4',()=>{ b.position=3; return b.readInt()+b.readInt()+b.readInt()+b.readInt(); });
}
