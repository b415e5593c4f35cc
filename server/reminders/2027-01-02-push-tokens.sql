-- Stands for a device wherever its address would tell too much.
alter table push_subscriptions add column token text not null default gen_random_uuid();
create unique index push_subscriptions_token on push_subscriptions (token);
