let lastInput: HTMLInputElement | undefined;

/** Lets the user choose one file the browser's way, or take a photo; undefined when they give up. */
export function chooseFile(accept: string, { fromCamera = false } = {}): Promise<File | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = accept;
  if (fromCamera) input.capture = 'environment';
  // iPhones forget an input that isn't on the page while the user still chooses.
  input.hidden = true;
  lastInput?.remove();
  document.body.append((lastInput = input));
  return new Promise((resolve) => {
    input.addEventListener('change', () => resolve(input.files?.[0]));
    input.addEventListener('cancel', () => resolve(undefined));
    input.click();
  });
}

export function readAsDataUrl(file: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(reader.result as string);
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(file);
  });
}
