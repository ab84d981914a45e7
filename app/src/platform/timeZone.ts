/** The engine still uses the former names of these zones, which are no longer in lists of time zones. */
const renamed: Readonly<Record<string, string>> = {
  "Asia/Calcutta": "Asia/Kolkata",
  "Asia/Katmandu": "Asia/Kathmandu",
  "Asia/Rangoon": "Asia/Yangon",
  "Asia/Saigon": "Asia/Ho_Chi_Minh",
  "Europe/Kiev": "Europe/Kyiv",
  "America/Godthab": "America/Nuuk",
  "America/Buenos_Aires": "America/Argentina/Buenos_Aires",
};

/** Identifies the phone's time zone without asking the engine for its name, which takes long. */
export const zoneMark = () => [0, 6].map((month) => new Date(2024, month).getTimezoneOffset()).join();

let known = { mark: "", zone: "" };

/** The IANA name of the phone's time zone, such as "Asia/Kolkata"; nothing when it doesn't know. */
export const phoneTimeZone = (): string | undefined => {
  const mark = zoneMark();
  if (known.mark !== mark) known = { mark, zone: new Intl.DateTimeFormat().resolvedOptions().timeZone };
  const { zone } = known;
  return !zone || zone === "Etc/Unknown" ? undefined : (renamed[zone] ?? zone);
};
