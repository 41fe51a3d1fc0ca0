import { chooseFile } from './file-input';

describe('chooseFile', () => {
  const inputs = () => document.querySelectorAll<HTMLInputElement>('input[type=file]');

  it('keeps its input on the page, hidden, until the next choice', async () => {
    const photo = new File([], 'photo.jpg');
    const chosen = chooseFile('image/*');
    const [input] = inputs();
    expect(input.hidden).toBe(true);
    Object.defineProperty(input, 'files', { value: [photo] });
    input.dispatchEvent(new Event('change'));
    expect(await chosen).toBe(photo);
    void chooseFile('image/*');
    expect(inputs()).toHaveLength(1);
    expect(input.isConnected).toBe(false);
  });
});
