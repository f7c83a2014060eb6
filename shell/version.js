// Date and time of the build (14 digits). Each build writes them into this file. They are part of every resource URL. A
// "*" at the end stands for an app that contains few files and downloads the rest later.
globalThis.version = '20210309000000*';
