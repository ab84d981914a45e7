/*
 * Draws one location as a card with its name, comfort level, age of the last report and current
 * readings. The level comes from the caller, and the pill here and the sheet that a tap opens get
 * the same number, so the two agree. Readings follow the order of `envKeys`, whatever order the
 * device reported them in.
 */
import { KsCard, KsLine, KsStatusPill, useLayer } from "@/config/themes";
import { sensorsReportWithin } from "@/utils/known";
import { AgeLine } from "@/widgets/cards/AgeLine";
import { comfortLook } from "./comfortLooks";
import styles from "./environment.module.css";
import { envKeys, type Location } from "./Location";
import { quantities, readingText } from "./quantities";
import { ZoneSheet } from "./ZoneSheet";

export function LocationCard({ location, level }: { location: Location; level: number }) {
  const open = useLayer((layer) => <ZoneSheet {...{ layer, location, level }} />);
  return (
    <article aria-label={location.name}>
      <KsCard withControls label={location.name} onTap={() => void open()} gap={12}>
        <KsLine className={styles.head}>
          <h2>
            <bdi>{location.name}</bdi>
          </h2>
          <KsStatusPill dot {...comfortLook(level)} />
        </KsLine>
        <AgeLine at={location.at} silentAfter={sensorsReportWithin} />
        <dl className={styles.readings}>
          {envKeys
            .filter((key) => key in location.values)
            .map((key) => {
              // The filter asks for the key, not for a value. A sensor whose reading isn't a
              // number keeps its row, while a quantity that `readReadings` dropped as long silent
              // has none.
              const { icon: Icon, label } = quantities[key];
              return (
                <div key={key}>
                  <dt>
                    <Icon aria-hidden />
                    {label()}
                  </dt>
                  <dd>
                    <bdi dir="ltr">{readingText(key, location.values[key])}</bdi>
                  </dd>
                </div>
              );
            })}
        </dl>
      </KsCard>
    </article>
  );
}
