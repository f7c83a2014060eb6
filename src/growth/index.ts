// Spirits, runes, the astrolabe, costumes, pets and titles.
import './titles';
