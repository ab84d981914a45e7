import { useState, type ComponentType } from "react";
import { KsButton, OverlayHost } from "@/config/themes";
import { loadLocale, useLocale } from "@/utils/locale/locale";
import { supportedLocales } from "@/utils/locale/matchLocale";
import styles from "./KitPage.module.css";
import { MadeUpServer } from "./MadeUpServer";

/** A file in sections/ shows one family of pieces: `title` and a default component. Files come in name order. */
interface Section {
  title: string;
  default: ComponentType;
}

/**
 * With `eager`, the modules are loaded along with this one, so a title and component can be read
 * directly while rendering. A new file in the folder needs no entry here.
 */
const sections = Object.entries(import.meta.glob<Section>("./sections/*.tsx", { eager: true }));

const Panel = ({ theme }: { theme: "light" | "dark" }) => (
  <div className={styles.panel} data-theme={theme}>
    {sections.map(([file, { title, default: Content }]) => (
      <section key={file} className={styles.section} aria-label={`${title}, ${theme}`}>
        <h2 className={styles.title}>{title}</h2>
        <Content />
      </section>
    ))}
  </div>
);

/** Every component of the kit in every state, for those who build with it. */
export const KitPage = () => {
  // The locale is also part of each panel's key: going from "en" to "ta" mounts both panels
  // afresh, so sections read their texts again and lose state such as a chosen tab.
  const locale = useLocale();
  const [shown, setShown] = useState<"light" | "dark">("light");
  return (
    <main className={styles.page} data-shown={shown}>
      <header className={styles.bar} data-theme="dark">
        <h1 className={styles.name}>Kit</h1>
        <KsButton
          look="text"
          className={styles.theme}
          onClick={() => setShown(shown === "light" ? "dark" : "light")}
        >
          {shown === "light" ? "Dark" : "Light"}
        </KsButton>
        <select
          className={styles.language}
          aria-label="Language"
          value={locale}
          onChange={({ target }) => void loadLocale(target.value)}
        >
          {supportedLocales.map((name) => (
            <option key={name}>{name}</option>
          ))}
        </select>
      </header>
      <MadeUpServer>
        <Panel key={`light ${locale}`} theme="light" />
        <Panel key={`dark ${locale}`} theme="dark" />
        <OverlayHost />
      </MadeUpServer>
    </main>
  );
};
