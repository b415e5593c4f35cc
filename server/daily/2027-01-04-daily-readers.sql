-- When a player, or whoever shares an address, first saw the questions of a day: no result is older than that.
create unlogged table daily_readers (
  date date not null,
  reader text not null,
  -- Ms since 1970.
  since bigint not null,
  primary key (date, reader)
);
