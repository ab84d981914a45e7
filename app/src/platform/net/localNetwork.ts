// Without leading zeros, which make a number octal and the address another one.
const byte = String.raw`(25[0-5]|2[0-4]\d|1\d\d|[1-9]?\d)`;
const privateAddress = new RegExp(
  String.raw`^(10\.${byte}|172\.(1[6-9]|2\d|3[01])|192\.168|169\.254)\.${byte}\.${byte}$`,
);

export const isPrivateAddress = (ip: string) => privateAddress.test(ip);

/** Whether a host is a device, a panel or a camera in the network around: no server of the internet has such a name. */
export const isLocalHost = (hostname: string) => isPrivateAddress(hostname) || /.\.local\.?$/.test(hostname);
