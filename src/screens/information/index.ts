import type { Routes } from '#platform'

const news = () => import('./news/NewsList')

export default {
  'pages/yzzixun_list_main': () => import('./NewsTabs'),
  'pages/yzzixun_list_sub': news,
  'pages/yzzixun_list_sub1': news,
  'pages/yzzixun_list_sub2': news,
  'pages/yzzixun_list_sub3': news,
  'pages/yzzixun_list_sub4': news,
  'pages/yzzixun_detail_news': () => import('./news/NewsDetail'),
  'pages/push_list_news': () => import('./news/PushedList'),
  'pages/push_detail_news': () => import('./news/PushedDetail'),
  'pages/sc_hangqing_tab_table': () => import('./MarketPrices'),

  'pages/yzzx_gqxx_list_main': () => import('./posts/PostsPage'),
  'pages/yzzx_gqxx_list_sub': () => import('./posts/PostList'),
  'pages/yzzx_gqxx_detail': () => import('./posts/PostDetail'),
  'pages/yzzx_gqxx_form': () => import('./posts/PostForm'),
  'pages/yzzx_gqxx_reply': () => import('./posts/ReplyForm'),
} satisfies Routes
