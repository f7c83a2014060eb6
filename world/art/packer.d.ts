// Node.js only finds this file of the package, which has no type declarations.
declare module 'maxrects-packer/dist/maxrects-packer.mjs' {
  export * from 'maxrects-packer';
}
