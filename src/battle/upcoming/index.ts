// The battles of modes that are yet to come, a file a feature. Who builds one takes its file along into his own folder.
import './guildGuard';
import './guildWar';
import './mining';
import './stronghold';
