// Loads the version and the settings. Reloads within ten seconds find them in the browser's cache.
{
  const now = Date.now();
  let stamp = Number(sessionStorage.getItem('version'));
  if (!stamp || now - stamp > 10_000) {
    stamp = now;
    sessionStorage.setItem('version', String(stamp));
  }
  // The page waits for scripts that it writes itself.
  for (const name of ['version', 'config']) document.write(`<script src="shell/${name}.js?v=${stamp}"></script>`);
}
