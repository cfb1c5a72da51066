import { startService, type Service, type ServiceOptions } from '../service/start';

interface Sent {
  method?: string;
  body?: unknown;
  token?: string;
  cookie?: string;
  headers?: Record<string, string>;
}

/** Services that end with the test. */
export function createServices() {
  const running: Service[] = [];
  return {
    async start(options?: ServiceOptions) {
      const service = await startService(options);
      running.push(service);
      return service;
    },
    async stopAll() {
      for (const service of running.splice(0)) await service.stop();
    },
  };
}

/** The answer's fields beside its status and headers. */
export async function ask(service: Service, path: string, sent: Sent = {}) {
  const { body, token, cookie } = sent;
  const response = await fetch(`${service.url}/api${path}`, {
    method: sent.method ?? (body ? 'POST' : 'GET'),
    body: body ? JSON.stringify(body) : undefined,
    headers: {
      ...(token && { authorization: `Bearer ${token}` }),
      ...(cookie && { cookie }),
      ...sent.headers,
    },
  });
  const text = await response.text();
  const answer = text ? JSON.parse(text) : {};
  return { status: response.status, headers: response.headers, ...answer };
}

export async function signIn(
  service: Service,
  account: { email: string; password: string } = service.accounts[0],
) {
  const { accessToken, headers, user } = await ask(service, '/auth/login', { body: account });
  const cookie = String(headers.get('set-cookie')).split(';')[0];
  return { token: accessToken as string, cookie, user };
}
