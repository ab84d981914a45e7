/** The engine still calls these by their former names, which lists of zones no longer hold. */
const renamed: Readonly<Record<string, string>> = {
  "Asia/Calcutta": "Asia/Kolkata",
  "Asia/Katmandu": "Asia/Kathmandu",
  "Asia/Rangoon": "Asia/Yangon",
  "Asia/Saigon": "Asia/Ho_Chi_Minh",
  "Europe/Kiev": "Europe/Kyiv",
  "America/Godthab": "America/Nuuk",
  "America/Buenos_Aires": "America/Argentina/Buenos_Aires",
};

/** The IANA name of the phone's time zone, such as "Asia/Kolkata"; nothing when it doesn't know. */
export const phoneTimeZone = (): string | undefined => {
  const zone = new Intl.DateTimeFormat().resolvedOptions().timeZone;
  return !zone || zone === "Etc/Unknown" ? undefined : (renamed[zone] ?? zone);
};
