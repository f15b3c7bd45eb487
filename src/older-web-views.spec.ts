describe('in an older web view', () => {
  const { canParse } = URL;
  const { any } = AbortSignal;

  beforeAll(async () => {
    Object.assign(URL, { canParse: undefined });
    Object.assign(AbortSignal, { any: undefined });
    await import('./older-web-views');
  });

  afterAll(() => {
    Object.assign(URL, { canParse });
    Object.assign(AbortSignal, { any });
  });

  it('tells addresses from other texts', () => {
    const cases = [
      ['https://acme.example/a'],
      ['/a', 'https://acme.example'],
      ['/a'],
      ['https://a b/'],
      [''],
    ];
    expect(cases.map(([address, base]) => URL.canParse(address, base))).toEqual([
      true,
      true,
      false,
      false,
      false,
    ]);
  });

  it('ends what waits for several signals with the first that aborts, for its reason', () => {
    const [first, second] = [new AbortController(), new AbortController()];
    const either = AbortSignal.any([first.signal, second.signal]);
    expect(either.aborted).toBe(false);
    second.abort('left');
    first.abort('late');
    expect(either.reason).toBe('left');
    expect(AbortSignal.any([first.signal, second.signal]).reason).toBe('late');
  });
});
