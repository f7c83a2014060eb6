// Date and time of the build (14 digits), which are part of every resource URL. Each build writes them into its copy of
// this file. The "*" at the end tells the client that it runs in an app that contains few files and downloads the rest
// later. It has no effect in a web page.
globalThis.version = '20210309000000*';
