// Chat, friends, mail, player cards, rankings and the presentation of the best players.
import './chat';
import './friends';
import './mail';
import './playercard';
import './rankings';
import './showoff';
