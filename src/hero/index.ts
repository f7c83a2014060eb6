// Hero features: attributes, cards, line-up, equipment, recruitment, collection and growth.
import './adventurer';
import './attributes';
import './book';
import './cards';
import './equipment';
import './growth';
import './growth/beyond';
import './growth/souls';
import './house';
import './equipment/tips';
import './lineup';
import './recruit/draw';
import './recruit/event';
import './recruit/lineups';
import './recruit/target';
import './screens';
