// Chat, friends, mail, rankings and the presentation of the best players.
import './chat';
import './friends';
import './mail';
import './rankings';
import './showoff';
