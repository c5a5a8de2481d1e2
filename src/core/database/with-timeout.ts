/** Fails with the text when the promise has not settled in time. Its later outcome is ignored. */
export function withTimeout<T>(promise: Promise<T>, ms: number, text: string): Promise<T> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(() => reject(new Error(text)), ms);
    void promise.then(resolve, reject).finally(() => clearTimeout(timer));
  });
}
