// Loads the scripts of the manifest in order and starts the game. The late scripts contain what the login screen does
// not need. The game loads them itself, with a function that it receives.
{
  const load = (path) =>
    new Promise((resolve, reject) => {
      const script = document.createElement('script');
      script.type = 'module';
      // The scripts are downloaded in parallel, but run in order.
      script.async = false;
      script.src = path;
      script.onload = resolve;
      script.onerror = () => reject(new Error(`${path} cannot be loaded`));
      document.head.append(script);
    });

  const readManifest = async () => {
    const answer = await fetch(`./manifest.json?v=${Math.random()}`);
    if (!answer.ok) throw new Error(`manifest.json cannot be loaded: ${answer.status}`);
    return answer.json();
  };

  /**
   * Downloads a file into the browser's cache. Calls `onProgress` for each part that arrives, so that the page is not
   * reloaded while a slow download makes progress.
   */
  const download = async (path, onProgress) => {
    const answer = await fetch(path);
    if (!answer.ok) throw new Error(`${path} cannot be loaded: ${answer.status}`);
    const pieces = answer.body.getReader();
    while (!(await pieces.read()).done) onProgress();
  };

  /** Maximum time between two attempts, in milliseconds. */
  const MAX_DELAY = 15_000;
  /** Loads a late script. Tries again until it succeeds. */
  const loadLateScript = async (path, onProgress, attempt = 0) => {
    // Browsers remember failed modules by URL, so use a different URL for each attempt.
    const address = attempt ? `${path}?${attempt}` : path;
    try {
      await download(address, onProgress);
      await load(address);
    } catch (error) {
      console.log(String(error));
      const { late = [path] } = await readManifest().catch(() => ({}));
      // If the manifest no longer lists the file, a new release has replaced it, so reload the page.
      if (!late.includes(path)) location.reload();
      await new Promise((resolve) => setTimeout(resolve, Math.min(500 * 2 ** attempt, MAX_DELAY)));
      await loadLateScript(path, onProgress, attempt + 1);
    }
  };

  /** Shows the name and the texts of the settings in the title and on the loading screen. */
  const showTexts = ({ gameName, language_load, language_netErro }) => {
    const tip = history.state?.failures ? language_netErro : language_load;
    const texts = { title: gameName, '#loading strong': gameName, '#tip': tip };
    // An operator's page may lack some of these elements.
    for (const [part, text] of Object.entries(texts)) if (text) document.querySelector(part)?.replaceChildren(text);
  };

  const start = async () => {
    if (!globalThis.Config || !globalThis.version) throw new Error('The settings cannot be loaded');
    showTexts(globalThis.Config);
    globalThis.onStartProgress();
    const { initial, game, late = [] } = await readManifest();
    globalThis.onStartProgress();
    const first = [...initial, ...game].filter((path) => !late.includes(path));
    await Promise.all(first.map((path) => download(path, globalThis.onStartProgress)));
    await Promise.all(first.map(load));
    // Marks the first step of the start-up. The game marks the others, up to "start 10".
    performance.mark('start 1');
    const loadLate = (onProgress) => Promise.all(late.map((path) => loadLateScript(path, onProgress)));
    await globalThis.startGame(document.getElementById('player'), late.length ? loadLate : undefined);
    history.replaceState(null, '');
    globalThis.cleanLoading();
  };

  // Removes the loading screen. The game also calls this function after the login.
  globalThis.cleanLoading = () => document.getElementById('loading')?.remove();

  if (!globalThis.isTooOld) start().catch(globalThis.startFailed);
}
