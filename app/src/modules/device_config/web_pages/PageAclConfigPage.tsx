/*
 * Lets the user choose which of the controller's own web pages are shown, with a card of chips for
 * each group of optionalPages. There is one list, shown, behind all the cards: each gets the whole
 * list as its value, and what its chips hand back replaces the whole list in the draft.
 */
import { KsFilterChips } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { optionalPages } from "./optionalPages";
import { webPageSettings } from "./webPageSettings";

export function PageAclConfigPage() {
  const form = useConfigForm({ of: "web_pages", ...webPageSettings });
  // Before the data has loaded, the hint for other builds is chosen.
  const hint = form.load.data?.isProduction ? S.dmsPagesHint : S.dmsPagesHintDev;
  return (
    <ConfigScaffold form={form} title={S.dhbPages} hint={hint}>
      {({ shown }) =>
        optionalPages().map(({ pages, ...group }) => (
          <ConfigCard key={group.color} {...group}>
            <KsFilterChips<string>
              wrap
              label={S.dhbPages}
              options={Object.entries(pages).map(([value, label]) => ({ value, label }))}
              value={shown}
              onChange={(chosen) => form.change((draft) => ({ ...draft, shown: chosen }))}
            />
          </ConfigCard>
        ))
      }
    </ConfigScaffold>
  );
}
