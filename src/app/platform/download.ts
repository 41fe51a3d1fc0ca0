/** Saves a file the browser's way. WeChat's web view has none, and says nothing when it is tried. */
export function download(file: File): void {
  if (/MicroMessenger/i.test(navigator.userAgent)) throw new Error('No downloads in WeChat');
  const link = document.createElement('a');
  link.href = URL.createObjectURL(file);
  link.download = file.name;
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href));
}
