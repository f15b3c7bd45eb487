/** The size of an iPhone's own texts, unless the agent has chosen another. */
const USUAL_SIZE = 17;
/** Beyond this the layouts break. */
const LARGEST_PERCENT = 200;

/**
 * Gives texts the size that the agent has chosen for the whole iPhone. Android's web view does so by itself. That of an
 * iPad can't: it would enlarge the letters but not the lines.
 */
export function followIphoneTextSize(): void {
  if (!navigator.userAgent.includes('iPhone')) return;
  const sample = document.createElement('i');
  // The size stands before the font for browsers that don't know the iPhone's.
  sample.style.cssText = `position: fixed; width: 1em; font-size: ${USUAL_SIZE}px; font: -apple-system-body;
    -webkit-text-size-adjust: 100%`;
  document.body.append(sample);
  const follow = () => {
    const percent = Math.round((sample.offsetWidth / USUAL_SIZE) * 100);
    document.body.style.setProperty('-webkit-text-size-adjust', `${Math.min(percent, LARGEST_PERCENT)}%`);
  };
  new ResizeObserver(follow).observe(sample);
}
