// Loads the scripts of the manifest in their order and starts the game, which asks for the late ones itself.
{
  const load = (path) =>
    new Promise((done, failed) => {
      const script = document.createElement('script');
      script.type = 'module';
      // They load side by side and run one after another.
      script.async = false;
      script.src = path;
      script.onload = done;
      script.onerror = () => failed(new Error(`${path} cannot be loaded`));
      document.head.append(script);
    });

  const ATTEMPTS = 6;
  /** Browsers remember that a module has failed, but not under another address. */
  const loadAgain = async (path, attempt = 0) => {
    try {
      await load(attempt ? `${path}?${attempt}` : path);
    } catch (error) {
      // A new release may have taken its place.
      if (attempt === ATTEMPTS) location.reload();
      console.log(String(error));
      await new Promise((done) => setTimeout(done, 500 * 2 ** attempt));
      await loadAgain(path, attempt + 1);
    }
  };

  const start = async () => {
    if (!globalThis.Config || !globalThis.version) throw new Error('The settings cannot be loaded');
    const answer = await fetch(`./manifest.json?v=${Math.random()}`);
    if (!answer.ok) throw new Error(`manifest.json cannot be loaded: ${answer.status}`);
    const { initial, game, late = [] } = await answer.json();
    await Promise.all([...initial, ...game].filter((path) => !late.includes(path)).map(load));
    // Start-up goes on marking its stages, up to "start 10".
    performance.mark('start 1');
    const loadLate = () => Promise.all(late.map((path) => loadAgain(path)));
    await globalThis.startGame(document.getElementById('player'), late.length ? loadLate : undefined);
    history.replaceState(null, '');
    globalThis.cleanLoading();
  };

  // The game calls it, too, once the player is in.
  globalThis.cleanLoading = () => document.getElementById('loading')?.remove();

  start().catch(globalThis.startFailed);
}
