// Attributes, cards, the line-up and its equipment; recruitment, collection and growth of heroes.
import './attributes';
import './cards';
import './equipment';
import './growth';
import './equipment/tips';
import './lineup';
import './screens';
