// Goals, daily and weekly tasks, seven-day targets, the battle pass.
import './sevenlogin';
