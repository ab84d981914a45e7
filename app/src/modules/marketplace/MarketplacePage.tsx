/*
 * Shows the loaded catalogue of templates as cards that can be narrowed to one category. `KsPage`
 * gets the load and hands its templates to the child function, which draws the chips and the grid.
 * The chips are derived from the loaded data, so they follow each reload. The cards share one
 * install action, which brings the devices together with the tapped template and passes both to
 * the install sheet.
 */
import { useState } from "react";
import StoreIcon from "~icons/material-symbols/storefront-outline-rounded";
import { KsChoiceChips, KsEmptyState } from "@/config/themes";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { CardGrid } from "@/widgets/cards/Cards";
import { KsPage } from "@/widgets/page/KsPage";
import { NeedsControl } from "@/widgets/page/NeedsControl";
import { useWithDevices } from "@/widgets/pick/useWithDevices";
import { MarketplaceApi, type Template } from "./MarketplaceApi";
import { categoryWord } from "./marketplaceWording";
import { TemplateCard } from "./TemplateCard";
import { showInstallSheet } from "./TemplateInstallSheet";

/** Ready-made automations and scenes, to be installed onto a device. */
export const MarketplacePage = () => {
  const catalogue = useLoad({ key: MarketplaceApi.key, load: ({ backend }) => MarketplaceApi.list(backend) });
  // `showInstallSheet` is handed over as it is, so its parameter order, devices before template,
  // has to fit what this hook calls.
  const install = useWithDevices<Template>(showInstallSheet, {
    none: S.mktNoDevices,
    failed: S.mktNoDevicesLoad,
    oneAtATime: true,
  });
  // Holds the last choice even if a reload has removed that category. Draw and filter by `chosen`
  // instead. If the category comes back, the choice applies again.
  const [wanted, setWanted] = useState<string | null>(null);

  // Until there is data the Set is built from undefined and stays empty. Duplicates collapse, so
  // climate, lighting, climate gives two entries. The order is that of the raw keys, not of the
  // translated words.
  const categories = [...new Set(catalogue.data?.map(({ category }) => category))].toSorted();
  // A reload can take the chosen category away, and with it the chip that would clear the choice.
  const chosen = categories.find((category) => category === wanted) ?? null;

  // A lone category gets no chips, as it would filter nothing. Tapping the chosen chip again
  // stores null, which shows all cards.
  return (
    <KsPage
      wide
      title={S.mktTitle}
      top={<NeedsControl />}
      subtitle={(templates) => S.mktCount(templates.length)}
      load={catalogue}
      why={S.mktBackendDown}
      empty={<KsEmptyState icon={StoreIcon} title={S.mktNone} />}
    >
      {(templates) => (
        <>
          {categories.length > 1 && (
            <KsChoiceChips<string | null>
              label={S.mktTitle}
              options={[
                { value: null, label: S.chfAll },
                ...categories.map((value) => ({ value, label: categoryWord(value) })),
              ]}
              value={chosen}
              onChange={(category) => setWanted(category === chosen ? null : category)}
            />
          )}
          <CardGrid items={templates.filter(({ category }) => chosen === null || category === chosen)}>
            {(template) => <TemplateCard template={template} install={install} />}
          </CardGrid>
        </>
      )}
    </KsPage>
  );
};
