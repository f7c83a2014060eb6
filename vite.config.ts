import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    // For older targets, private fields would be compiled to WeakMaps, which would slow down the display list.
    target: 'es2022',
    // The event bus, the pools and the log use the names of classes.
    rolldownOptions: { output: { keepNames: true } },
  },
});
