// Date and time of the release, 14 digits: each build writes its own. Every resource address carries it. A "*" behind it
// marks a first package, whose other part is fetched later.
globalThis.version = '20210309000000*';
