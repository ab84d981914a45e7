/*
 * Shows the user's own homes next to those shared with them, and offers to create a home or to
 * join one with a code. The two lists load separately: the page as a whole waits for the owned
 * homes, while the shared ones have their own `Loaded` inside it. A failure of the shared list
 * therefore leaves the owned homes usable.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import { KsButton, KsCard, KsIconButton, KsSectionHeader } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { fewAtOnce } from "@/utils/fewAtOnce";
import { KsPage } from "@/widgets/page/KsPage";
import { Loaded } from "@/widgets/page/Loaded";
import { homeKeys, HomesApi } from "./HomesApi";
import { editHome } from "./HomeSheet";
import styles from "./HomesPage.module.css";
import { joinHome } from "./joinHome";
import { OwnedCard } from "./OwnedCard";
import { SharedCard } from "./SharedCard";

const Hint = ({ text }: { text: string }) => <KsCard className={styles.hint}>{text}</KsCard>;

export const HomesPage = () => {
  const { backend } = useServices();
  const queries = useQueryClient();
  const owned = useLoad({ key: homeKeys.owned, load: () => HomesApi.owned(backend) });
  const shared = useLoad({ key: homeKeys.shared, load: () => HomesApi.shared(backend) });
  // Created once through the state initializer and passed to every shared card, so that they all
  // use the same instance. A plain call here would make a new one on each render.
  const [inTurn] = useState(() => fewAtOnce(4));
  // The key is a prefix of all the others in `homeKeys`, so this refreshes both lists and the
  // output states.
  const reload = () => queries.invalidateQueries({ queryKey: homeKeys.all });

  // Joining adds a home to the shared list only. If `joinHome` ends without a result, nothing is
  // reloaded.
  const join = async () => {
    if (await joinHome(backend)) await shared.reload();
  };
  const create = (
    <KsButton look="text" icon={AddIcon} onClick={() => void editHome()}>
      {S.hmNew}
    </KsButton>
  );
  // `reload` stands after the spread, so it replaces the one that would refresh just the owned
  // homes.
  return (
    <KsPage
      wide
      title={S.hmTitle}
      subtitle={S.hmSubtitle}
      actions={<KsIconButton icon={KeyIcon} label={S.hmEnterCode} onClick={() => void join()} />}
      load={{ ...owned, reload }}
      failedTitle={S.hmLoadFailed}
    >
      {(homes) => (
        <div className={styles.sides}>
          <section aria-label={S.hmMine}>
            <KsSectionHeader title={S.hmMine} trailing={create} />
            {homes.length === 0 && <Hint text={S.hmMineEmpty} />}
            {homes.map((home) => (
              <OwnedCard key={home.id} home={home} />
            ))}
          </section>
          <section aria-label={S.hmShared}>
            <KsSectionHeader title={S.hmShared} />
            <Loaded small load={shared} failedTitle={S.hmLoadFailed} empty={<Hint text={S.hmSharedEmpty} />}>
              {(all) => all.map((home) => <SharedCard key={home.id} home={home} inTurn={inTurn} />)}
            </Loaded>
          </section>
        </div>
      )}
    </KsPage>
  );
};
