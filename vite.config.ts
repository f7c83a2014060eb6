import { defineConfig } from 'vite';

export default defineConfig({
  build: {
    // Older targets would turn private fields into maps, and the display list is full of them.
    target: 'es2022',
    // The event bus, the pools and the log lines go by the names of classes.
    rolldownOptions: { output: { keepNames: true } },
  },
});
