import * as read from "./read";

interface Licence {
  readonly name: string;
  readonly version?: string | undefined;
  /** Such as "MIT". */
  readonly identifier?: string | undefined;
  readonly text?: string | undefined;
}

const shipped = async (file: string) => {
  const reply = await fetch(`/licences/${file}`);
  if (!reply.ok) throw new Error(`No licence at ${file}`);
  return reply.text();
};

/** The build lists the packages whose code it contains. The development server builds nothing. */
const packages = async (): Promise<Licence[]> =>
  import.meta.env.DEV
    ? []
    : read.records(JSON.parse(await shipped("packages.json")), (json) => ({
        name: read.text(json["name"]) ?? "",
        version: read.text(json["version"]),
        identifier: read.text(json["identifier"]),
        text: read.text(json["text"]),
      }));

/** The work of others that the app contains, with the licences that must be shown for it. */
export async function loadLicences(): Promise<Licence[]> {
  const [font, icons, code] = await Promise.all([
    shipped("roboto.txt"),
    shipped("material-symbols.txt"),
    packages(),
  ]);
  return [
    { name: "Material Symbols", identifier: "Apache-2.0", text: icons },
    { name: "Roboto", identifier: "OFL-1.1", text: font },
    ...code,
  ];
}
