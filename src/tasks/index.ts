// Goals, daily and weekly tasks, seven-day targets and the battle pass.
import './artifacts';
import './daily';
import './goals';
import './knight';
import './mainline';
import './pass';
import './sevenlogin';
import './targets';
