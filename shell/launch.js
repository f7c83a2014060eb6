// Loads the version and the settings. Reloads within ten seconds find them in the browser's cache.
{
  let stamp = Date.now();
  try {
    const last = Number(sessionStorage.getItem('version'));
    if (last && stamp - last <= 10_000) stamp = last;
    else sessionStorage.setItem('version', String(stamp));
  } catch {
    // A browser that keeps nothing for the page loads them anew each time.
  }
  // The page waits for scripts that it writes itself.
  for (const name of ['version', 'config']) document.write(`<script src="shell/${name}.js?v=${stamp}"></script>`);
}
