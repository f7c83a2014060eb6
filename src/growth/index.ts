// Features that strengthen heroes besides their own level: spirits, runes, the astrolabe, costumes, pets and titles.
import './spirits';
import './spirits/book';
import './spirits/equipment';
import './pets';
import './runes';
import './astrolabe';
import './costumes';
import './titles';
