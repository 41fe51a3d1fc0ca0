import { Decision } from './decision';

it('carries out one answer, however often the button is tapped', async () => {
  const decision = new Decision();
  const carryOut = vi.fn(async () => true);
  await decision.make(carryOut);
  expect(carryOut).not.toHaveBeenCalled();

  decision.ask();
  await Promise.all([decision.make(carryOut), decision.make(carryOut)]);
  await decision.make(carryOut);
  expect(carryOut).toHaveBeenCalledOnce();

  decision.ask();
  carryOut.mockResolvedValueOnce(false);
  await decision.make(carryOut);
  carryOut.mockRejectedValueOnce(new Error('broken'));
  await expect(decision.make(carryOut)).rejects.toThrow('broken');
  expect(decision.isPending).toBe(true);
  await decision.make(carryOut);
  expect(carryOut).toHaveBeenCalledTimes(4);
});
