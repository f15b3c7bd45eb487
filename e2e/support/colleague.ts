/** Another employee of the same account, who sends requests without the app. */
export class Colleague {
  private constructor(
    private readonly address: string,
    private readonly token: string,
  ) {}

  static async signIn(address: string, login = 'dispatcher', account = 'demo'): Promise<Colleague> {
    const body = JSON.stringify({ account_name: account, login, password: 'demo', device_uuid: 'desk' });
    const answer = await fetch(`${address}/mobile/auth/`, { method: 'POST', body });
    if (!answer.ok) throw new Error(`"${login}" could not sign in`);
    return new Colleague(address, ((await answer.json()) as { id_token: string }).id_token);
  }

  get<T>(path: string): Promise<T> {
    return this.ask('GET', path);
  }

  post<T>(path: string, body: unknown = {}): Promise<T> {
    return this.ask('POST', path, body);
  }

  patch<T>(path: string, body: unknown): Promise<T> {
    return this.ask('PATCH', path, body);
  }

  delete<T>(path: string): Promise<T> {
    return this.ask('DELETE', path);
  }

  /** Returns the `id` of the file, to be named in a change. */
  async upload(name: string): Promise<number> {
    const form = new FormData();
    form.append('temp_attachment[attachment][attachment]', new File([name], name));
    return (await this.ask<{ id: number }>('POST', 'temp_attachments', form)).id;
  }

  private async ask<T>(method: string, path: string, body?: unknown): Promise<T> {
    const answer = await fetch(`${this.address}/mobile/${path}`, {
      method,
      headers: { Authorization: `Bearer ${this.token}` },
      body: body instanceof FormData ? body : JSON.stringify(body),
    });
    if (!answer.ok) throw new Error(`${method} ${path} was answered with ${answer.status}`);
    return (await answer.json()) as T;
  }
}
