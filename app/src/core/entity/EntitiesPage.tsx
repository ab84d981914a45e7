import { useState, type ReactNode } from "react";
import { useNavigate, useSearchParams } from "react-router";
import SearchIcon from "~icons/material-symbols/search-rounded";
import { KsAppBar, KsIconButton, OvAppSearchBar } from "@/config/themes";
import { S } from "@/generated/S";

interface Props {
  title: string;
  /** Draws the list. `search` is what people look for, empty at first; undefined when they don't search. */
  children: (search: string | undefined) => ReactNode;
}

/** A list under its title, or under a search field when the address says `search=true`. */
export const EntitiesPage = ({ title, children }: Props) => {
  const [query] = useSearchParams();
  return query.get("search") === "true" ? (
    <SearchPage>{children}</SearchPage>
  ) : (
    <TitlePage title={title}>{children}</TitlePage>
  );
};

const TitlePage = ({ title, children }: Props) => {
  const navigate = useNavigate();
  const search = (
    <KsIconButton icon={SearchIcon} label={S.search} onClick={() => void navigate("?search=true")} />
  );
  return (
    <>
      <KsAppBar title={title} actions={search} />
      <main>{children(undefined)}</main>
    </>
  );
};

/** Kept with the page's entry in the history: who opens a result and comes back finds the others. */
const searchedFor = () => (history.state as { searchedFor?: string } | null)?.searchedFor ?? "";

const SearchPage = ({ children }: Pick<Props, "children">) => {
  const [text, setText] = useState(searchedFor);
  const search = (text: string) => {
    setText(text);
    history.replaceState({ ...history.state, searchedFor: text }, "");
  };
  return (
    <>
      <OvAppSearchBar initial={text} onSearch={search} />
      <main>{children(text)}</main>
    </>
  );
};
