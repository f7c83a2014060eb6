// Release date and time (14 digits), written by each build. It is part of every resource URL. A trailing "*" marks an
// installation package whose second part is downloaded later.
globalThis.version = '20210309000000*';
