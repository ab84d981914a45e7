/** @public Turns typed text into a base address: "http://esp32.local:8080". Undefined when it can't be one. */
export const parseDeviceAddress = (typed: string): string | undefined => {
  const text = typed.trim();
  const address = text.includes("://") ? text : `http://${text}`;
  if (/\s/.test(text) || !URL.canParse(address)) return undefined;
  const { protocol, hostname, port } = new URL(address);
  // An unfinished "192.168.1" parses as 192.168.0.1, and another device would get the password.
  const isAsTyped = address.toLowerCase().includes(hostname);
  return protocol === "http:" && isAsTyped && /^[a-z\d.-]+$/.test(hostname)
    ? `http://${hostname}:${port || 80}`
    : undefined;
};
