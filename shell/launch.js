// Loads the version and the settings. If the page is reloaded within ten seconds, they come from the browser's cache.
{
  let stamp = Date.now();
  try {
    const last = Number(sessionStorage.getItem('version'));
    if (last && stamp - last <= 10_000) stamp = last;
    else sessionStorage.setItem('version', String(stamp));
  } catch {
    // The browser blocks the storage, so always load them again.
  }
  // Scripts inserted with document.write block the page until they have run.
  for (const name of ['version', 'config']) document.write(`<script src="shell/${name}.js?v=${stamp}"></script>`);
}
